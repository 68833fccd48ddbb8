import { isMessage } from '@/locales/SourceMessage';

/**
 * Returns the same tree with converted leaves. Branches are created when they are first read, because the start needs
 * only a few of the app's texts and test ids.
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

/** Does the same for a tree in which a message record (a text with its context) is one leaf. */
export const transform = <Tree extends object, Prefix extends string = ''>(tree: Tree, prefix?: Prefix) =>
  mapLeaves(tree, isMessage, toPath, prefix) as KeyPaths<Tree, Prefix>;
