/*
 * Holds the fixed places of the demo world and builds address records from them. A short text is
 * split into the fields of an address, which then gets the coordinates of its city, unless the
 * caller gives a more exact position.
 */
import type { AddressDto } from '#api/shared-records';
import type { Position } from '#base/distance';
import { AddressType } from '#core/models/type-identifiers/address-type';
import { countryId } from './reference-data.ts';

/** The places that the demo backend and the map stand-in know. */
export const PLACES: readonly (Position & { readonly name: string })[] = [
  { name: 'Brighton', latitude: 50.8225, longitude: -0.1372 },
  { name: 'Hove', latitude: 50.8279, longitude: -0.1687 },
  { name: 'Lewes', latitude: 50.8739, longitude: 0.0088 },
  { name: 'London', latitude: 51.5155, longitude: -0.0922 },
  { name: 'Boston', latitude: 42.3601, longitude: -71.0589 },
  { name: 'Münster', latitude: 51.9607, longitude: 7.6261 },
  { name: 'Hamburg', latitude: 53.5511, longitude: 9.9937 },
  { name: 'Utrecht', latitude: 52.0907, longitude: 5.1214 },
  { name: 'Amsterdam', latitude: 52.3676, longitude: 4.9041 },
  { name: 'Lyon', latitude: 45.764, longitude: 4.8357 },
  { name: 'Paris', latitude: 48.8566, longitude: 2.3522 },
  { name: 'Oslo', latitude: 59.9139, longitude: 10.7522 },
  { name: 'Dublin', latitude: 53.3498, longitude: -6.2603 },
];

/** The street addresses that the map stand-in knows. */
export const STREET_ADDRESSES: typeof PLACES = [
  { name: '2 Preston Park Avenue, Brighton', latitude: 50.8381, longitude: -0.1459 },
  { name: '7 Greenwich Church Street, London', latitude: 51.4818, longitude: -0.0099 },
];

/** The address with the position that belongs to it; none for a city that is not known. */
export function locate(address: AddressDto): AddressDto {
  const city = address.city.trim().toLowerCase();
  // The whole city name has to match, apart from case and outer spaces: " london " gets 51.5155
  // and -0.0922, "Lond" gets null for both. The street plays no part, and coordinates already on
  // the address are replaced even when the city is unknown.
  const place = PLACES.find(({ name }) => name.toLowerCase() === city);
  return {
    ...address,
    latitude: place?.latitude ?? null,
    longitude: place?.longitude ?? null,
  };
}

/** A demo address, written as "12 Orchard Road, BN1 4GH, Brighton, GB". */
export function address(text: string, position: Partial<Position> = {}): AddressDto {
  // The text needs exactly these four parts in this order, separated by a comma and a space. One
  // more such comma, for example within the street, would shift all the later fields.
  const [streetHouseNumber, postalCode, city, country] = text.split(', ');
  const written: AddressDto = {
    addressTypeId: AddressType.Person,
    recipient1: null,
    recipient2: null,
    recipient3: null,
    streetHouseNumber,
    postalCode,
    city,
    state: null,
    countryId: countryId(country),
  };
  // The given position is spread last so that it wins over that of the city.
  return { ...locate(written), ...position };
}

/**
 * One shared object, so copy it before changing a field.
 */
export const EMPTY_ADDRESS: AddressDto = {
  addressTypeId: AddressType.Person,
  recipient1: null,
  recipient2: null,
  recipient3: null,
  streetHouseNumber: '',
  postalCode: '',
  city: '',
  state: null,
  countryId: '',
  latitude: null,
  longitude: null,
};
