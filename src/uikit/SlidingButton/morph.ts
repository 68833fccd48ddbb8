/** An icon of three strokes that meet in one point: x and y of that point, then of their other ends, on a grid of 24. */
type Strokes = readonly number[];

export interface MorphStage {
  /** The part of the whole progress, from 0 to 1, in which the first icon turns into the second. */
  progressRange: readonly [from: number, to: number];
  paths: readonly [Strokes, Strokes];
}

const arrowSvgMorphStart: Strokes = [20, 12, 13, 5, 13, 19, 4, 12];
// An arrow whose shaft has no length. The two remaining strokes can turn into a check mark.
const arrowSvgMorphEnd: Strokes = [20, 12, 13, 5, 13, 19, 20, 12];
const checkSvgMorphStart = arrowSvgMorphEnd;
const checkSvgMorphEnd: Strokes = [9.5, 17.5, 19.5, 6.5, 4.5, 12.5, 9.5, 17.5];

export const morphSets = {
  food: [
    { progressRange: [0, 0.5], paths: [arrowSvgMorphStart, arrowSvgMorphEnd] },
    { progressRange: [0.5, 1], paths: [checkSvgMorphStart, checkSvgMorphEnd] },
  ],
} satisfies Record<string, MorphStage[]>;

function interpolatePath(progress: number, { progressRange: [from, to], paths: [start, end] }: MorphStage): string {
  'worklet';
  const share = (progress - from) / (to - from);
  const [x, y, ...ends] = start.map((value, index) => value + share * ((end[index] ?? value) - value));
  const [x1, y1, x2, y2, x3, y3] = ends;
  return `M${x1} ${y1}L${x} ${y}L${x2} ${y2}M${x} ${y}L${x3} ${y3}`;
}

/** Returns the icon between arrow and check mark for this progress, as the data of an SVG path. */
export function interpolateSvgMorphPath(stages: readonly MorphStage[], progress: number): string {
  'worklet';
  const stage = stages.find(({ progressRange }) => progress <= progressRange[1]);
  return stage ? interpolatePath(progress, stage) : '';
}
