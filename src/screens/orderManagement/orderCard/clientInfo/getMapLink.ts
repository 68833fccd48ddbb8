interface Place {
  lat?: number;
  lng?: number;
  /** The first line of the address. */
  address?: string;
}

// These characters would end the address or be decoded. Map applications expect all others unencoded.
const TO_ENCODE = /[#&%+]/g;

/** Link for the device's map application: searches for the address, or marks the coordinates and labels them with it. */
export const getMapLink = ({ lat, lng, address = '' }: Place, isSearchedByAddress: boolean) => {
  const isPlaced = lat !== undefined && lng !== undefined;
  const point = isPlaced ? `${lat},${lng}` : '0,0';
  const name = address.replace(TO_ENCODE, encodeURIComponent);
  return `geo:${point}?q=${isSearchedByAddress || !isPlaced ? name : `${point}(${name})`}`;
};
