type WithoutBlanks<V extends string> = V extends `${infer Start} ${infer Rest}` ? `${Start}${WithoutBlanks<Rest>}` : V;

type InCapitals<V extends string> = { readonly [K in V as Uppercase<K>]: K };
type AsWritten<V extends string> = { readonly [K in V as WithoutBlanks<K>]: K };

/** An enumeration whose members are named like their values, in capitals. */
export const inCapitals = <const V extends string>(...values: V[]) =>
  Object.fromEntries(values.map((value) => [value.toUpperCase(), value])) as InCapitals<V>;

/** An enumeration whose members are named exactly like their values, without the spaces. */
export const asWritten = <const V extends string>(...values: V[]) =>
  Object.fromEntries(values.map((value) => [value.replaceAll(' ', ''), value])) as AsWritten<V>;

export type ValueOf<E> = E[keyof E];
