interface WithMemory {
  memory?: { usedJSHeapSize?: number };
}

export const toMegabytes = (bytes: number) => Math.round(bytes / 1_048_576);

/** Megabytes used by the scripts. The memory of the whole app is only known to native code. */
export const readScriptMemory = () => {
  const bytes = (performance as WithMemory).memory?.usedJSHeapSize;
  if (bytes === undefined) throw new Error('This device does not tell how much memory is used');
  return toMegabytes(bytes);
};
