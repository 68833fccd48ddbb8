/**
 * The same tree with other leaves. A branch is made when somebody first looks into it: the start needs few of the texts and
 * names of a whole app.
 */
export const mapLeaves = <Leaf>(
  tree: object,
  isLeaf: (value: unknown) => value is Leaf,
  convert: (leaf: Leaf, path: string) => unknown,
  prefix = '',
): object => {
  const mapped: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(tree)) {
    const path = prefix + name;
    if (isLeaf(value)) {
      mapped[name] = convert(value, path);
      continue;
    }
    let branch: object | undefined;
    const get = () => {
      branch ??= mapLeaves(value, isLeaf, convert, `${path}.`);
      return branch;
    };
    Object.defineProperty(mapped, name, { enumerable: true, get });
  }
  return mapped;
};
