/** No answer came to a change, and its outcome could not be looked up: it may have been made. */
export class AppointmentChangeUnconfirmedError extends Error {}
