/** Puts the character `count` times in front of the text, however long the text is. */
export function padLeft(text: string | number, count: number, character: string): string {
  return character.repeat(count) + text;
}
