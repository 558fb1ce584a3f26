/** Identifiers made on the device. They also protect stored bank data, so they must not be guessable. */
export class GuidHelper {
  static readonly EmptyGuid = '00000000-0000-0000-0000-000000000000';

  static GenerateGuid(): string {
    const groups = Array.from(crypto.getRandomValues(new Uint16Array(8)), (group) =>
      group.toString(16).padStart(4, '0'),
    );
    return groups.join('').replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
  }
}
