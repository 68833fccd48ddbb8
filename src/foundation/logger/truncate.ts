interface Limit {
  limit?: number;
}

export const truncate = (text: string, { limit = 10_000 }: Limit = {}) =>
  text.length > limit ? `${text.slice(0, limit)}...` : text;

const CLOSING: Record<string, string> = { '{': '}', '[': ']' };

/** Cuts a JSON text at the first closing bracket at or after the limit, and adds the closing brackets that are then missing. */
export const truncateJSON = (jsonText: string, { limit = 5000 }: Limit = {}) => {
  if (jsonText.length <= limit) return { jsonString: jsonText, truncated: false };
  const { end, open } = findCut(jsonText, limit);
  return { jsonString: jsonText.slice(0, end) + open.reverse().join(''), truncated: end < jsonText.length };
};

/** Returns where to cut the text, and the closing brackets that are then missing, outermost first. */
const findCut = (jsonText: string, limit: number) => {
  const open: string[] = [];
  let isInString = false;
  for (let index = 0; index < jsonText.length; index += 1) {
    const character = jsonText.charAt(index);
    if (character === '\\') index += 1;
    if (character === '"') isInString = !isInString;
    if (isInString) continue;
    const closing = CLOSING[character];
    if (closing) open.push(closing);
    if (character !== '}' && character !== ']') continue;
    if (index >= limit) return { end: index, open };
    open.pop();
  }
  return { end: jsonText.length, open };
};
