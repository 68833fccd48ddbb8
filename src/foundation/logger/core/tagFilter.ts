/** Either only the listed tags pass, or all but them; an entry without a tag passes the second kind. */
export type TagFilter = { include: readonly string[] } | { exclude: readonly string[] };

export const passesFilter = (filter: TagFilter | undefined, tag: string | undefined) => {
  if (!filter) return true;
  if ('include' in filter) return tag !== undefined && filter.include.includes(tag);
  return tag === undefined || !filter.exclude.includes(tag);
};
