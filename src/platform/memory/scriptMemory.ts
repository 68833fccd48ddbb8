interface WithMemory {
  memory?: { usedJSHeapSize?: number };
}

export const toMegabytes = (bytes: number) => Math.round(bytes / 1_048_576);

/** What the scripts use, in megabytes: all that an app can learn of its own memory without code for the device. */
export const readScriptMemory = () => {
  const bytes = (performance as WithMemory).memory?.usedJSHeapSize;
  if (bytes === undefined) throw new Error('This device does not tell how much memory is used');
  return toMegabytes(bytes);
};
