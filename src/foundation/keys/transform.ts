import type { KeyPaths } from './KeyPaths';

type IsLeaf = (value: object) => boolean;

const hasContext: IsLeaf = (value) => 'text' in value && 'context' in value;

const toPaths = (tree: object, prefix: string, isLeaf: IsLeaf): object =>
  Object.fromEntries(
    Object.entries(tree).map(([name, value]) => {
      const path = `${prefix}${name}`;
      return [name, typeof value === 'string' || isLeaf(value) ? path : toPaths(value, `${path}.`, isLeaf)];
    }),
  );

/** Replaces every text of the tree by its dotted path. */
export const transformStringMapValuesToPaths = <Tree extends object, Prefix extends string = ''>(
  tree: Tree,
  prefix?: Prefix,
) => toPaths(tree, prefix ?? '', () => false) as KeyPaths<Tree, Prefix>;

/** The same, where a message record (a text with its context) counts as one leaf. */
export const transform = <Tree extends object, Prefix extends string = ''>(tree: Tree, prefix?: Prefix) =>
  toPaths(tree, prefix ?? '', hasContext) as KeyPaths<Tree, Prefix>;
