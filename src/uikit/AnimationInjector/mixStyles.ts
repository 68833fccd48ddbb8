import { parseColor, type Rgba } from '../tokens/parseColor';

export type FlatStyle = Record<string, unknown>;

/** How two numbers or two colours become one value between them. */
export interface Mixer {
  number(from: number, to: number): unknown;
  color(from: Rgba, to: Rgba): unknown;
}

/** The style `to` with every number and colour that differs in `from` mixed; other values are the new ones at once. */
export const mixStyles = (from: FlatStyle, to: FlatStyle, mixer: Mixer): FlatStyle =>
  mapRecord(to, (value, key) => (from[key] === value ? value : mix(from[key], value, mixer)));

function mix(from: unknown, to: unknown, mixer: Mixer): unknown {
  if (typeof from === 'number' && typeof to === 'number') return mixer.number(from, to);
  if (typeof from === 'string' && typeof to === 'string')
    return mixColors(parseColor(from), parseColor(to), mixer) ?? to;
  if (Array.isArray(from) && Array.isArray(to)) return to.map((value, index) => mix(from[index], value, mixer));
  // A browser draws the offset of a moving shadow only when all of it moves, so equal members are mixed as well.
  return isPlainObject(from) && isPlainObject(to) ? mapRecord(to, (value, key) => mix(from[key], value, mixer)) : to;
}

const mapRecord = (record: FlatStyle, change: (value: unknown, key: string) => unknown): FlatStyle =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));

function mixColors(from: Rgba | undefined, to: Rgba | undefined, mixer: Mixer) {
  return from && to && mixer.color(visibleHue(from, to), visibleHue(to, from));
}

/** What is fully transparent has no hue of its own: it fades from or into the other colour, not through black. */
const visibleHue = (color: Rgba, other: Rgba): Rgba => (color[3] === 0 ? [other[0], other[1], other[2], 0] : color);

/** Not an animated value, which is driven and not mixed. */
const isPlainObject = (value: unknown): value is FlatStyle =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
