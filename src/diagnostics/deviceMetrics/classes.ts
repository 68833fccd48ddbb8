/** Each class holds up to its bound, exclusively. */
const clockErrors = [
  { below: 60, errorRange: '0m', errorType: 'XS' },
  { below: 300, errorRange: '1m-5m', errorType: 'S' },
  { below: 600, errorRange: '5m-10m', errorType: 'M' },
  { below: 900, errorRange: '10m-15m', errorType: 'L' },
  { below: 1800, errorRange: '15m-30m', errorType: 'L' },
  { below: 3600, errorRange: '30m-1h', errorType: 'L' },
  { below: 21_600, errorRange: '1h-6h', errorType: 'XL' },
  { below: 43_200, errorRange: '6h-12h', errorType: '2XL' },
  { below: 86_400, errorRange: '12h-1d', errorType: '3XL' },
  { below: Number.POSITIVE_INFINITY, errorRange: '1d+', errorType: '4XL' },
];

const blobRegistrySizes = [
  { below: 50, type: 'S' },
  { below: 200, type: 'M' },
  { below: 1000, type: 'L' },
];

/** How far the device's clock is off the platform's; nothing when they agree or the platform was never heard. */
export const getDeviceTimeError = (localMinusServerSeconds: number | null) => {
  if (!localMinusServerSeconds) return undefined;
  const size = Math.abs(localMinusServerSeconds);
  const { errorRange, errorType } = clockErrors.find(({ below }) => size < below) ?? {};
  return { localMinusServerSeconds, isBehindServerTime: localMinusServerSeconds < 0, errorRange, errorType };
};

export const getBlobRegistrySizeType = (count: number) =>
  blobRegistrySizes.find(({ below }) => count < below)?.type ?? 'XL';
