/**
 * The type takes the values, so it accepts 'datetime-local' but not the key 'datetime_local'.
 */
export const InputType = {
  text: 'text',
  password: 'password',
  email: 'email',
  number: 'number',
  tel: 'tel',
  date: 'date',
  datetime_local: 'datetime-local',
  time: 'time',
} as const;
export type InputType = (typeof InputType)[keyof typeof InputType];
