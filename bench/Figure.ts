/** One row of the table. The baseline is the least that the same work can take on this machine. */
export interface Figure {
  name: string;
  unit: 'ms' | 'KB' | 'MB' | '';
  app: number;
  baseline: number;
  /** How the baseline was measured. */
  baselineIs: string;
  /** The limit for the app's own figure, or for its ratio to the baseline. README.md tells how to choose it. */
  aim?: { of: 'app' | 'ratio'; most: number };
}

export const getRatio = ({ app, baseline }: Figure) => app / baseline;

export const isMissed = (figure: Figure) => {
  const { aim, app } = figure;
  // Written so that NaN, a failed measurement, misses the aim.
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

const HEAD = ['', 'app', 'baseline', 'ratio', 'aim', 'what the baseline is'];

const toCells = (figure: Figure) => [
  figure.name,
  withUnit(figure.app, figure.unit),
  withUnit(figure.baseline, figure.unit),
  toRatio(getRatio(figure)),
  toAim(figure),
  figure.baselineIs,
];

/** Columns that are aligned to the right. */
const NUMBERS = [1, 2, 3];

export const toTable = (figures: readonly Figure[]) => {
  const rows = [HEAD, ...figures.map(toCells)];
  const widths = HEAD.map((_, column) => Math.max(...rows.map((row) => row[column]?.length ?? 0)));
  const align = (cell: string, column: number) =>
    NUMBERS.includes(column) ? cell.padStart(widths[column] ?? 0) : cell.padEnd(widths[column] ?? 0);
  return rows.map((row) => row.map(align).join('  ').trimEnd()).join('\n');
};
