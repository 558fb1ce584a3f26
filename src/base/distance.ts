export interface Position {
  /** In degrees, as is the longitude. */
  readonly latitude: number;
  readonly longitude: number;
}

const EARTH_DIAMETER_IN_KILOMETRES = 12_742;
const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Compares two positions by their distance to a third one; never returns 0. */
export function compareByDistance(
  first: Position,
  second: Position,
  reference: Position,
  order: 'ASC' | 'DESC' = 'ASC',
): 1 | -1 {
  const isFirstFarther = distance(first, reference) > distance(second, reference);
  return isFirstFarther === (order === 'ASC') ? 1 : -1;
}

/** The great-circle distance in kilometres. */
export function distance(a: Position, b: Position): number {
  const [latitudeA, latitudeB] = [toRadians(a.latitude), toRadians(b.latitude)];
  const longitudes = toRadians(b.longitude - a.longitude);
  const haversine =
    0.5 -
    Math.cos(latitudeB - latitudeA) / 2 +
    (Math.cos(latitudeA) * Math.cos(latitudeB) * (1 - Math.cos(longitudes))) / 2;
  return EARTH_DIAMETER_IN_KILOMETRES * Math.asin(Math.sqrt(haversine));
}
