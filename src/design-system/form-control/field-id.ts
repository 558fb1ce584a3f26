let count = 0;

/** An identifier that connects a field with its caption and messages. */
export const nextFieldId = (): string => `kui-field-${++count}`;
