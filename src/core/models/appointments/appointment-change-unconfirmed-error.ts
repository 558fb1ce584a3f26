/** No answer came to a change, and no look has found it made: it may have been made, or may still be. */
export class AppointmentChangeUnconfirmedError extends Error {}
