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
