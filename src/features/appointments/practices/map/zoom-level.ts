/** At zoom level 0 on the equator, with tiles of 256 pixels. Each level halves it. */
const METRES_PER_PIXEL = 156543.03392;
/** The map's minimum height, which stands in for a side that has not been laid out yet. */
const FALLBACK_SIDE = 240;

/** The zoom level at which a circle about spans the shorter side of the map. */
export function getZoomLevel(
  latitude: number,
  radiusKm: number,
  { clientWidth, clientHeight }: Pick<Element, 'clientWidth' | 'clientHeight'>,
): number {
  const side = Math.min(clientWidth || FALLBACK_SIDE, clientHeight || FALLBACK_SIDE);
  const available = METRES_PER_PIXEL * Math.cos((latitude * Math.PI) / 180);
  const wanted = (2000 * radiusKm) / side;
  return Math.round(Math.log2(available / wanted));
}
