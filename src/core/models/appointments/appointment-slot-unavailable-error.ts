/** Every slot that could have served a booking has been taken meanwhile. */
export class AppointmentSlotUnavailableError extends Error {}
