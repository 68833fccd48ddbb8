export interface NaturalSize {
  width: number;
  height: number;
}

/** What a device and a browser report of a loaded picture: its source, or the page element that holds it. */
interface LoadReport {
  source?: NaturalSize;
  target?: number | { naturalWidth?: number; naturalHeight?: number };
}

export function getNaturalSize({ source, target }: LoadReport): NaturalSize {
  if (source) return { width: source.width, height: source.height };
  const { naturalWidth = 0, naturalHeight = 0 } = typeof target === 'object' ? target : {};
  return { width: naturalWidth, height: naturalHeight };
}
