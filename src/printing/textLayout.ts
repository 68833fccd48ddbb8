// Free text as lines of a fixed width. Lengths are those of JavaScript's strings: UTF-16 units.

const LINE_FEED = 10;

const isControl = (code: number) => code < 32 || (code >= 127 && code < 160);

/**
 * A printer takes control characters for commands, and clients can write them into their notes: each becomes a blank.
 * Line breaks stay.
 */
export const withoutControlCharacters = (text: string) =>
  Array.from(text.replace(/\r\n/g, '\n'), (character) => {
    const code = character.charCodeAt(0);
    return isControl(code) && code !== LINE_FEED ? ' ' : character;
  }).join('');

/** The second half of a character, or an accent: nothing that a line can begin with. */
const BELONGS_TO_THE_LAST = /^[\uDC00-\uDFFF\p{M}]/u;

/** A word longer than a line goes on below: addresses, links and whole sentences in Chinese or Thai have no blanks. */
const breakWord = (word: string, width: number): string[] => {
  if (word.length <= width) return [word];
  let end = width;
  while (end > 0 && BELONGS_TO_THE_LAST.test(word.slice(end))) end -= 1;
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

/** Each line has room for one character at least, whatever stands beside the text. */
export const splitStringIntoLines = (text: string, width: number) =>
  withoutControlCharacters(text)
    .split('\n')
    .flatMap((paragraph) => wrapParagraph(paragraph, Math.max(1, width)));

const NARROWEST_FRAME = 4;

/** The text in square brackets, so that a note cannot be taken for a dish. */
export const getSquareBracketBorderString = (text: string, charactersPerLine: number) => {
  const width = Math.max(NARROWEST_FRAME, Math.min(text.length, charactersPerLine - 4));
  return splitStringIntoLines(text, width).map((line) => `[${line.trim().padEnd(width)}]`);
};

/** A longer text beside an amount needs so much room, or its words come in shreds. */
const NARROWEST_COLUMN = 8;

/** The wrapped text between a prefix and an amount at the right end. Both stand on the first line. */
export const getTabulatedString = (
  prefix: string,
  text: string,
  suffix: string,
  width: number,
  gap: number,
): string => {
  const column = width - prefix.length - gap - suffix.length;
  // An amount that leaves too little room stands below.
  if (suffix && column < Math.min(text.length, NARROWEST_COLUMN))
    return `${getTabulatedString(prefix, text, '', width, 0)}\n${suffix.padStart(width)}`;
  return splitStringIntoLines(text, column)
    .map((line, index) => {
      const [start, end] = index === 0 ? [prefix, suffix] : [' '.repeat(prefix.length), ''];
      return `${start}${line.trim().padEnd(column)}${' '.repeat(gap)}${end}`;
    })
    .join('\n');
};
