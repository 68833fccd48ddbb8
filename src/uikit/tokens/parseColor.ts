export type Rgba = readonly [red: number, green: number, blue: number, alpha: number];

const HEX = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i;
const RGBA = /^rgba?\(([\d.]+),\s*([\d.]+),\s*([\d.]+)(?:,\s*([\d.]+))?\)$/;

/** Parses the formats of the tokens: #RRGGBB, rgba(r, g, b, a) and "transparent". Returns undefined for any other text. */
export function parseColor(color: string): Rgba | undefined {
  if (color === 'transparent') return [0, 0, 0, 0];
  const [, ...hex] = HEX.exec(color) ?? [];
  if (hex.length > 0) return toRgba(hex.map((channel) => Number.parseInt(channel, 16)));
  const [, ...channels] = RGBA.exec(color) ?? [];
  return channels.length > 0 ? toRgba(channels.map((channel = '1') => Number(channel))) : undefined;
}

const toRgba = ([red = 0, green = 0, blue = 0, alpha = 1]: number[]): Rgba => [red, green, blue, alpha];
