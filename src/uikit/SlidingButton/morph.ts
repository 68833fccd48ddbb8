/** An icon of three strokes that meet: the x and y of their common tip, then of their other ends, on a grid of 24. */
type Strokes = readonly number[];

export interface MorphStage {
  /** The stretch of the whole way from 0 to 1 on which the first icon turns into the second. */
  progressRange: readonly [from: number, to: number];
  paths: readonly [Strokes, Strokes];
}

const arrowSvgMorphStart: Strokes = [20, 12, 13, 5, 13, 19, 4, 12];
// The shaft has gone into the tip, and what is left can turn into a check mark.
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

/** The icon at a point of its way from the arrow to the check mark, as the data of an SVG path. */
export function interpolateSvgMorphPath(stages: readonly MorphStage[], progress: number): string {
  'worklet';
  const stage = stages.find(({ progressRange }) => progress <= progressRange[1]);
  return stage ? interpolatePath(progress, stage) : '';
}
