let count = 0;

/** An identifier that connects a field with its caption and messages. */
export const nextFieldId = (): string => `kui-field-${++count}`;

/** The identifier of the caption that belongs to a field. */
export const labelIdOf = (fieldId: string): string => `${fieldId}-label`;
