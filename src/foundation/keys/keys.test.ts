/*
 * Checks that converted key trees hold their own dotted paths, first on the app's real trees and
 * then on a small one that shows what counts as a leaf.
 */
import { transform, transformStringMapValuesToPaths } from './transform';

const leavesOf = (tree: object, path = ''): [path: string, leaf: string][] =>
  Object.entries(tree).flatMap(([name, value]) =>
    typeof value === 'string' ? [[`${path}${name}`, value]] : leavesOf(value, `${path}${name}.`),
  );

describe('key trees', () => {
  it.each([
    ['$tk', $tk],
    ['$tid', $tid],
  ])('every leaf of %s is its own path', (_name, tree) => {
    const leaves = leavesOf(tree);
    // Guards the next check, which an empty list would pass.
    expect(leaves).not.toEqual([]);
    expect(leaves.filter(([path, leaf]) => path !== leaf)).toEqual([]);
  });

  // `note` has a context and `bare` doesn't, so `transform` stops at the first and descends into
  // the second.
  const data = {
    note: { text: 'Hi {name}', context: '', meta: {} },
    bare: { text: 'Hi' },
    none: {},
    snake_Case: 'burger',
  };

  it('treats a message record as one leaf, but only if it has a context', () => {
    expect(transform(data)).toEqual({ note: 'note', bare: { text: 'bare.text' }, none: {}, snake_Case: 'snake_Case' });
  });

  it('treats every record as a branch where leaves are texts, and adds the prefix', () => {
    // Without `meta`, `note` holds only texts, its empty context included.
    const { meta: _, ...note } = data.note;
    expect(transformStringMapValuesToPaths({ note }, 'x.')).toEqual({
      note: { text: 'x.note.text', context: 'x.note.context' },
    });
  });
});
