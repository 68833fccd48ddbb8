const SECRET = /password|token|authorization|secret|(^|_)pin$/i;
const MOST_PARTS = 2000;
const DEEPEST = 20;
const LONGEST_TEXT = 500;

/** A copy for the log: secrets are masked, and what is very long, deep or plentiful is cut. */
export const masked = (value: unknown): unknown => {
  let parts = 0;
  const copy = (part: unknown, depth: number): unknown => {
    if (++parts > MOST_PARTS || depth > DEEPEST) return '…';
    if (typeof part === 'string') return part.length > LONGEST_TEXT ? `${part.slice(0, LONGEST_TEXT)}…` : part;
    if (typeof part !== 'object' || part === null) return part;
    if (Array.isArray(part)) return part.slice(0, MOST_PARTS - parts + 1).map((entry) => copy(entry, depth + 1));
    const members = Object.entries(part).slice(0, MOST_PARTS - parts + 1);
    return Object.fromEntries(
      members.map(([name, member]) => [name, SECRET.test(name) ? '•••' : copy(member, depth + 1)]),
    );
  };
  return copy(value, 0);
};
