/** One line of the table: what the app needs, and the least that the same job can need on this machine. */
export interface Figure {
  name: string;
  unit: 'ms' | 'KB' | 'MB' | '';
  app: number;
  floor: number;
  /** What the floor was taken from. */
  floorIs: string;
  /** The most that is allowed, of the app's own figure or of its ratio to the floor. */
  aim?: { of: 'app' | 'ratio'; most: number };
}

export const getRatio = ({ app, floor }: Figure) => app / floor;

export const isMissed = (figure: Figure) => {
  const { aim, app } = figure;
  // What could not be measured has not met its aim.
  return aim !== undefined && !((aim.of === 'app' ? app : getRatio(figure)) <= aim.most);
};

const round = (value: number) => (value < 10 ? value.toFixed(1) : Math.round(value).toLocaleString('en-US'));
const withUnit = (value: number, unit: string) => `${round(value)} ${unit}`.trim();
const toRatio = (value: number) => `${value < 10 ? value.toFixed(2) : round(value)}×`;

const toAim = (figure: Figure) => {
  const { aim, unit } = figure;
  if (!aim) return '';
  const most = aim.of === 'ratio' ? toRatio(aim.most) : withUnit(aim.most, unit);
  return `${isMissed(figure) ? '✖' : '✓'} at most ${most}`;
};

const HEAD = ['', 'app', 'floor', 'ratio', 'aim', 'what the floor is'];

const toCells = (figure: Figure) => [
  figure.name,
  withUnit(figure.app, figure.unit),
  withUnit(figure.floor, figure.unit),
  toRatio(getRatio(figure)),
  toAim(figure),
  figure.floorIs,
];

/** Names and texts begin, numbers end at the edge of their column. */
const NUMBERS = [1, 2, 3];

export const toTable = (figures: readonly Figure[]) => {
  const rows = [HEAD, ...figures.map(toCells)];
  const widths = HEAD.map((_, column) => Math.max(...rows.map((row) => row[column]?.length ?? 0)));
  const align = (cell: string, column: number) =>
    NUMBERS.includes(column) ? cell.padStart(widths[column] ?? 0) : cell.padEnd(widths[column] ?? 0);
  return rows.map((row) => row.map(align).join('  ').trimEnd()).join('\n');
};
