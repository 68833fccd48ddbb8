import { schemePairs, staticColors } from './schemePairs';

type Pair = readonly [light: string, dark: string];
type Tree = { readonly [name: string]: Pair | Tree };

/** The tree of pairs with each pair reduced to one colour. */
export type Resolved<T> = { readonly [K in keyof T]: T[K] extends Pair ? string : Resolved<T[K]> };

const isPair = (node: Pair | Tree): node is Pair => Array.isArray(node);

export const resolvePairs = <T extends Tree>(tree: T, choose: (light: string, dark: string) => string): Resolved<T> =>
  Object.fromEntries(
    Object.entries(tree).map(([name, node]) => [name, isPair(node) ? choose(...node) : resolvePairs(node, choose)]),
  ) as Resolved<T>;

/** The app is always rendered in the light scheme, so each token is its light colour. */
export const lightDark = (light: string, _dark: string): string => light;

export const SemanticColors = { ...resolvePairs(schemePairs, lightDark), static: staticColors };
