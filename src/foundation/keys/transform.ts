import { isMessage } from '@/locales/SourceMessage';
import type { KeyPaths } from './KeyPaths';
import { mapLeaves } from './mapLeaves';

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
