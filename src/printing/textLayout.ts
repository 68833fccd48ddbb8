// Wraps texts to lines of a fixed width. Lengths are those of JavaScript strings, in UTF-16 units.

const LINE_FEED = 10;

const isControl = (code: number) => code < 32 || (code >= 127 && code < 160);

/**
 * Replaces control characters by spaces, except line breaks. Printers treat them as commands, and clients can write them
 * into their notes.
 */
export const withoutControlCharacters = (text: string) =>
  Array.from(text.replace(/\r\n/g, '\n'), (character) => {
    const code = character.charCodeAt(0);
    return isControl(code) && code !== LINE_FEED ? ' ' : character;
  }).join('');

/** The second half of a surrogate pair, or a combining mark: a line can't start with these. */
const CONTINUES_CHARACTER = /^[\uDC00-\uDFFF\p{M}]/u;

/** Splits words that are longer than a line. Links, and whole sentences in Chinese or Thai, have no spaces. */
const breakWord = (word: string, width: number): string[] => {
  if (word.length <= width) return [word];
  let end = width;
  while (end > 0 && CONTINUES_CHARACTER.test(word.slice(end))) end -= 1;
  const start = word.slice(0, end || width);
  return [start, ...breakWord(word.slice(start.length), width)];
};

const wrapParagraph = (paragraph: string, width: number) => {
  const lines: string[] = [];
  for (const word of paragraph.split(' ')) {
    const longer = lines.length > 0 ? `${lines.at(-1)} ${word}` : word;
    if (longer.length <= width) lines.splice(-1, 1, longer);
    else lines.push(...breakWord(word, width));
  }
  return lines.map((one) => one.trimEnd());
};

/** Lines have at least one character, even if the width is 0 or less. */
export const splitStringIntoLines = (text: string, width: number) =>
  withoutControlCharacters(text)
    .split('\n')
    .flatMap((paragraph) => wrapParagraph(paragraph, Math.max(1, width)));

const MIN_NOTE_WIDTH = 4;

/** Puts a text in square brackets, so that a note isn't mistaken for a dish. */
export const getSquareBracketBorderString = (text: string, charactersPerLine: number) => {
  const width = Math.max(MIN_NOTE_WIDTH, Math.min(text.length, charactersPerLine - 4));
  return splitStringIntoLines(text, width).map((line) => `[${line.trim().padEnd(width)}]`);
};

/** Minimum width of a longer text beside an amount. In a narrower column, its words would be split. */
const MIN_COLUMN_WIDTH = 8;

/** Wraps a text between a prefix on the left and an amount on the right. Both are on the first line. */
export const getTabulatedString = (
  prefix: string,
  text: string,
  suffix: string,
  width: number,
  gap: number,
): string => {
  const column = width - prefix.length - gap - suffix.length;
  // If the amount leaves too little space, it gets a line of its own below.
  if (suffix && column < Math.min(text.length, MIN_COLUMN_WIDTH))
    return `${getTabulatedString(prefix, text, '', width, 0)}\n${suffix.padStart(width)}`;
  return splitStringIntoLines(text, column)
    .map((line, index) => {
      const [start, end] = index === 0 ? [prefix, suffix] : [' '.repeat(prefix.length), ''];
      return `${start}${line.trim().padEnd(column)}${' '.repeat(gap)}${end}`;
    })
    .join('\n');
};
