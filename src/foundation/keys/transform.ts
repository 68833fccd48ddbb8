import { isMessage } from '@/locales/SourceMessage';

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

/** A text, or a record with a text and its translator's notes. */
type Leaf = string | { text: string; context: unknown };

/** The shape of `Tree`, each leaf replaced by its own dotted path. */
type KeyPaths<Tree, Prefix extends string = ''> = {
  readonly [Name in keyof Tree & string]: Tree[Name] extends Leaf
    ? `${Prefix}${Name}`
    : KeyPaths<Tree[Name], `${Prefix}${Name}.`>;
};

/** All paths of a key tree, as one union. */
export type PathIn<Paths> = Paths extends string ? Paths : { [Name in keyof Paths]: PathIn<Paths[Name]> }[keyof Paths];

const isText = (value: unknown) => typeof value === 'string';

const toPath = (_: unknown, path: string) => path;

/** Replaces every text of the tree by its dotted path. */
export const transformStringMapValuesToPaths = <Tree extends object, Prefix extends string = ''>(
  tree: Tree,
  prefix?: Prefix,
) => mapLeaves(tree, isText, toPath, prefix) as KeyPaths<Tree, Prefix>;

/** The same, where a message record (a text with its context) counts as one leaf. */
export const transform = <Tree extends object, Prefix extends string = ''>(tree: Tree, prefix?: Prefix) =>
  mapLeaves(tree, isMessage, toPath, prefix) as KeyPaths<Tree, Prefix>;
