import type { VeterinarianDto, VeterinarianListDto } from '#api/veterinarian';

/** The owner's practices that have one of the ids, in the order of the owner's list. */
export function practicesWithIds(
  list: VeterinarianListDto,
  ids: readonly string[],
): VeterinarianDto[] {
  return list.referencedVeterinarians.filter(({ id }) => ids.includes(id));
}
