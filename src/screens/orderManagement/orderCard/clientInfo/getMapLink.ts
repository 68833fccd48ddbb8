interface Place {
  lat?: number;
  lng?: number;
  /** The first line of the address. */
  address?: string;
}

// These would end the address, or read as other signs. Map applications want the rest as people write it.
const TO_ENCODE = /[#&%+]/g;

/** The place for the device's map application: looked up by its address, or at its coordinates and named by it. */
export const getMapLink = ({ lat, lng, address = '' }: Place, isSearchedByAddress: boolean) => {
  const isPlaced = lat !== undefined && lng !== undefined;
  const point = isPlaced ? `${lat},${lng}` : '0,0';
  const name = address.replace(TO_ENCODE, encodeURIComponent);
  return `geo:${point}?q=${isSearchedByAddress || !isPlaced ? name : `${point}(${name})`}`;
};
