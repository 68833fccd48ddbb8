// Drawing functions for the icon font: paths on a grid of 24 units, and shapes as signed distance functions.
export type Point = readonly [x: number, y: number];
export type Path = readonly Point[];

/** Returns the distance from a point to the shape's edge, negative inside. This makes it easy to combine shapes. */
export type Shape = (x: number, y: number) => number;

const LINE_WEIGHT = 2;
const STEPS = 60;

const sample = (at: (part: number) => Point): Path => Array.from({ length: STEPS + 1 }, (_, step) => at(step / STEPS));

/** A line through the points x1, y1, x2, y2 … */
export const line = (...coordinates: number[]): Path =>
  coordinates.flatMap((x, index) => (index % 2 ? [] : [[x, coordinates[index + 1] ?? 0] as const]));

/** Part of a circle, in degrees clockwise from the right. */
export const arc = (x: number, y: number, radius: number, from: number, to: number): Path =>
  sample((part) => {
    const angle = ((from + (to - from) * part) * Math.PI) / 180;
    return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
  });

export const circle = (x: number, y: number, radius: number): Path => arc(x, y, radius, 0, 360);

/** A cubic curve: start, two handles, end. */
export const curve = (x1: number, y1: number, x2: number, y2: number, x3: number, y3: number, x4: number, y4: number) =>
  sample((t) => {
    const s = 1 - t;
    const mix = (a: number, b: number, c: number, d: number) =>
      s ** 3 * a + 3 * s * s * t * b + 3 * s * t * t * c + t ** 3 * d;
    return [mix(x1, x2, x3, x4), mix(y1, y2, y3, y4)];
  });

export const box = (x: number, y: number, width: number, height: number, radius: number): Path =>
  closed(
    arc(x + radius, y + radius, radius, 180, 270),
    arc(x + width - radius, y + radius, radius, 270, 360),
    arc(x + width - radius, y + height - radius, radius, 0, 90),
    arc(x + radius, y + height - radius, radius, 90, 180),
  );

export const closed = (...parts: Path[]): Path => {
  const points = parts.flat();
  return [...points, ...points.slice(0, 1)];
};

export const turned = (path: Path, degrees: number, x = 12, y = 12): Path => {
  const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
  return path.map(([px, py]) => [x + (px - x) * cos - (py - y) * sin, y + (px - x) * sin + (py - y) * cos]);
};

const toPath = (path: Path) => (x: number, y: number) => {
  let nearest = Number.POSITIVE_INFINITY;
  for (let index = 0; index < path.length; index++) {
    const [ax, ay] = path[Math.max(index - 1, 0)] as Point;
    const [bx, by] = path[index] as Point;
    const [dx, dy] = [bx - ax, by - ay];
    const part = Math.min(1, Math.max(0, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy || 1)));
    nearest = Math.min(nearest, Math.hypot(x - ax - part * dx, y - ay - part * dy));
  }
  return nearest;
};

const isWithin = (path: Path, x: number, y: number) =>
  path.reduce((inside, [bx, by], index) => {
    const [ax, ay] = path[(index || path.length) - 1] as Point;
    return ay > y !== by > y && x < ax + ((y - ay) * (bx - ax)) / (by - ay) ? !inside : inside;
  }, false);

export const join =
  (...shapes: Shape[]): Shape =>
  (x, y) =>
    Math.min(...shapes.map((shape) => shape(x, y)));

/** The shape without what the others cover. */
export const cut =
  (shape: Shape, ...holes: Shape[]): Shape =>
  (x, y) =>
    Math.max(shape(x, y), ...holes.map((hole) => -hole(x, y)));

/** Lines with round ends and corners. All have the same weight. */
export const stroke = (...paths: Path[]): Shape => grown(LINE_WEIGHT / 2, ...paths.map(toPath));

/** The inside of closed paths. */
export const fill = (...paths: Path[]): Shape =>
  join(
    ...paths.map((path): Shape => {
      const distance = toPath(path);
      return (x, y) => (isWithin(path, x, y) ? -distance(x, y) : distance(x, y));
    }),
  );

/** The inside and its outline: the filled version of an icon that is drawn with `stroke`. */
export const solid = (...paths: Path[]): Shape => join(fill(...paths), stroke(...paths));

export const grown = (by: number, ...shapes: Shape[]): Shape => {
  const shape = join(...shapes);
  return (x, y) => shape(x, y) - by;
};
