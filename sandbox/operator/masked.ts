const SECRET = /password|token|authorization|secret|(^|_)pin$/i;
const MAX_PARTS = 2000;
const DEEPEST = 20;
const LONGEST_TEXT = 500;
const MAX_TEXT = 50_000;

/** Copies the text: in V8 a slice keeps the full original in memory. */
const cut = (text: string) => Buffer.from(`${text.slice(0, LONGEST_TEXT)}…`).toString();

/** A copy for the log, with secrets masked and with limits on text length, depth and number of members. */
export const masked = (value: unknown): unknown => {
  let parts = 0;
  let characters = 0;
  const copyText = (text: string) => {
    characters += Math.min(text.length, LONGEST_TEXT);
    if (characters > MAX_TEXT) return '…';
    return text.length > LONGEST_TEXT ? cut(text) : text;
  };
  const copy = (part: unknown, depth: number): unknown => {
    if (++parts > MAX_PARTS || depth > DEEPEST) return '…';
    if (typeof part === 'string') return copyText(part);
    if (typeof part !== 'object' || part === null) return part;
    if (Array.isArray(part)) return part.slice(0, MAX_PARTS - parts + 1).map((entry) => copy(entry, depth + 1));
    const members = Object.entries(part).slice(0, MAX_PARTS - parts + 1);
    return Object.fromEntries(
      members.map(([name, member]) => [name, SECRET.test(name) ? '•••' : copy(member, depth + 1)]),
    );
  };
  return copy(value, 0);
};
