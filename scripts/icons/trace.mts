// Turns a shape into an outline for a font: closed contours of lines and quadratic curves.
import type { Point, Shape } from './shapes.mts';

const SIZE = 24;
const CELLS = 256;
const CELL = SIZE / CELLS;
/** Maximum distance between the outline and the shape, in grid units. */
const TOLERANCE = 0.012;

interface Sample {
  at: Point;
  /** Unit vector along the edge, the shape on its left. */
  along: Point;
}

/** How the outline crosses a cell, from one of its edges to another. The key has a bit for each corner inside the shape. */
const steps: Record<number, [from: number, to: number][]> = {
  1: [[3, 0]],
  2: [[0, 1]],
  3: [[3, 1]],
  4: [[1, 2]],
  5: [
    [3, 0],
    [1, 2],
  ],
  6: [[0, 2]],
  7: [[3, 2]],
  8: [[2, 3]],
  9: [[2, 0]],
  10: [
    [0, 1],
    [2, 3],
  ],
  11: [[2, 1]],
  12: [[1, 3]],
  13: [[1, 0]],
  14: [[0, 3]],
};

/** Follows the edge of the shape, and returns each closed contour as a dense list of samples. */
function follow(shape: Shape): Sample[][] {
  const next = new Map<string, { to: string; at: Point }>();
  const corners = [
    [0, 0],
    [1, 0],
    [1, 1],
    [0, 1],
  ] as const;

  const visit = (column: number, row: number, cells: number) => {
    const half = (cells * CELL) / 2;
    // The edge is further away than the corners of this square, so no cell in it is crossed.
    if (Math.abs(shape(column * CELL + half, row * CELL + half)) > half * Math.SQRT2 + 1e-9) return;
    if (cells > 1) {
      for (const [x, y] of corners) visit(column + (x * cells) / 2, row + (y * cells) / 2, cells / 2);
      return;
    }
    const values = corners.map(([x, y]) => shape((column + x) * CELL, (row + y) * CELL));
    const inside = values.reduce((sum, value, index) => sum + (value < 0 ? 1 << index : 0), 0);
    const names = [`${column},${row},h`, `${column + 1},${row},v`, `${column},${row + 1},h`, `${column},${row},v`];
    const crossing = (edge: number): Point => {
      const [[ax, ay], [bx, by]] = [corners[edge % 4], corners[(edge + 1) % 4]] as [Point, Point];
      const [a, b] = [values[edge % 4], values[(edge + 1) % 4]] as [number, number];
      const part = a / (a - b);
      return [(column + ax + (bx - ax) * part) * CELL, (row + ay + (by - ay) * part) * CELL];
    };
    for (const [from, to] of steps[inside] ?? []) {
      next.set(names[from] as string, { to: names[to] as string, at: crossing(from) });
    }
  };
  visit(0, 0, CELLS);

  const contours: Sample[][] = [];
  for (const start of next.keys()) {
    const contour: Sample[] = [];
    for (let edge = start, step = next.get(edge); step; edge = step.to, step = next.get(edge)) {
      next.delete(edge);
      contour.push(moveToEdge(shape, step.at));
    }
    if (contour.length > 8) contours.push(contour);
  }
  return contours;
}

/** Moves a point onto the edge, and calculates the edge's direction there. */
function moveToEdge(shape: Shape, [x, y]: Point): Sample {
  const reach = 1e-4;
  const dx = (shape(x + reach, y) - shape(x - reach, y)) / (2 * reach);
  const dy = (shape(x, y + reach) - shape(x, y - reach)) / (2 * reach);
  const steepness = dx * dx + dy * dy || 1;
  const away = shape(x, y) / steepness;
  const length = Math.sqrt(steepness);
  return { at: [x - away * dx, y - away * dy], along: [-dy / length, dx / length] };
}

const cross = ([ax, ay]: Point, [bx, by]: Point) => ax * by - ay * bx;
const dot = ([ax, ay]: Point, [bx, by]: Point) => ax * bx + ay * by;

/** The intersection of the tangents at both samples, if it lies between them. */
function intersect(a: Sample, b: Sample): Point | undefined {
  const turn = cross(a.along, b.along);
  const gap: Point = [b.at[0] - a.at[0], b.at[1] - a.at[1]];
  const reach = cross(gap, b.along) / turn;
  const isAhead = Math.abs(turn) > 1e-3 && reach > 0 && cross(gap, a.along) / turn > 0;
  return isAhead ? [a.at[0] + a.along[0] * reach, a.at[1] + a.along[1] * reach] : undefined;
}

/** True if a single curve between the samples stays on the shape's edge. */
function fits(shape: Shape, a: Sample, b: Sample, handle: Point): boolean {
  return [0.15, 0.3, 0.5, 0.7, 0.85].every((t) => {
    const at = (axis: 0 | 1) => (1 - t) ** 2 * a.at[axis] + 2 * t * (1 - t) * handle[axis] + t * t * b.at[axis];
    return Math.abs(shape(at(0), at(1))) < TOLERANCE;
  });
}

const middle = ({ at: a }: Sample, { at: b }: Sample): Point => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];

export interface Segment {
  /** Absent for a straight line. */
  handle?: Point;
  to: Point;
}

/** Replaces the samples by as few curves as possible. Each curve goes as far ahead as it stays on the edge. */
function simplify(shape: Shape, contour: Sample[]): Segment[] {
  const isCorner = (index: number) => {
    const [a, b] = [contour[index % contour.length], contour[(index + 1) % contour.length]] as [Sample, Sample];
    return dot(a.along, b.along) < 0.94;
  };
  const firstCorner = contour.findIndex((_, index) => isCorner(index));
  const samples = [...contour.slice(firstCorner + 1), ...contour.slice(0, firstCorner + 1)];
  samples.push(samples[0] as Sample);

  const segments: Segment[] = [];
  for (let index = 0; index < samples.length - 1; ) {
    const from = samples[index] as Sample;
    let reached = index + 1;
    let handle: Point | undefined =
      dot(from.along, (samples[reached] as Sample).along) < 0.94
        ? intersect(from, samples[reached] as Sample)
        : undefined;
    if (handle) {
      segments.push({ to: handle });
      handle = undefined;
    } else {
      for (let ahead = reached; ahead < samples.length; ahead++) {
        const [before, to] = [samples[ahead - 1], samples[ahead]] as [Sample, Sample];
        if (dot(before.along, to.along) < 0.94 || dot(from.along, to.along) < 0.4) break;
        const isStraight = fits(shape, from, to, middle(from, to));
        const candidate = isStraight ? undefined : intersect(from, to);
        if (isStraight || (candidate && fits(shape, from, to, candidate))) [reached, handle] = [ahead, candidate];
      }
    }
    segments.push({ handle, to: (samples[reached] as Sample).at });
    index = reached;
  }
  return segments;
}

/** Returns the contours of the shape. Each starts where its last segment ends. */
export const trace = (shape: Shape): Segment[][] => follow(shape).map((contour) => simplify(shape, contour));
