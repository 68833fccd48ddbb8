interface Entry {
  id: number;
}

/** Where each provider stood in the list when staff opened it. */
export type Positions = ReadonlyMap<number, number>;

export const getPositions = (providers: readonly Entry[]): Positions =>
  new Map(providers.map(({ id }, position) => [id, position]));

/** A change of a status moves a provider in the list, but not under the finger. One that is new comes at the top. */
export const orderAsAtOpening = <Provider extends Entry>(providers: readonly Provider[], positions: Positions) => {
  const positionOf = ({ id }: Provider) => positions.get(id) ?? 0;
  return [...providers].sort((one, other) => positionOf(one) - positionOf(other));
};
