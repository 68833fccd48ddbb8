/** A text, or a record with a text and its translator's notes. */
type Leaf = string | { text: string; context: unknown };

/** The shape of `Tree`, each leaf replaced by its own dotted path. */
export type KeyPaths<Tree, Prefix extends string = ''> = {
  readonly [Name in keyof Tree & string]: Tree[Name] extends Leaf
    ? `${Prefix}${Name}`
    : KeyPaths<Tree[Name], `${Prefix}${Name}.`>;
};

/** All paths of a key tree, as one union. */
export type PathIn<Paths> = Paths extends string ? Paths : { [Name in keyof Paths]: PathIn<Paths[Name]> }[keyof Paths];
