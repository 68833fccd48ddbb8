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

/** Cut to the width, with a point for what is missing. A cut in the middle of a character leaves a second point. */
const shortenWord = (word: string, width: number) =>
  word.length > width ? `${word.slice(0, width - 1).replace(/[\uD800-\uDBFF]$/, '.')}.` : word;

const wrapParagraph = (paragraph: string, width: number) => {
  const lines: string[] = [];
  let line: string | undefined;
  for (const word of paragraph.split(' ').map((one) => shortenWord(one, width))) {
    const longer: string = line === undefined ? word : `${line} ${word}`;
    if (line === undefined || longer.length <= width) {
      line = longer;
    } else {
      lines.push(line);
      line = word;
    }
  }
  return [...lines, line ?? ''].map((one) => one.trimEnd());
};

export const splitStringIntoLines = (text: string, width: number) =>
  withoutControlCharacters(text)
    .split('\n')
    .flatMap((paragraph) => wrapParagraph(paragraph, width));

const NARROWEST_FRAME = 4;

/** The text in square brackets, so that a note cannot be taken for a dish. */
export const getSquareBracketBorderString = (text: string, charactersPerLine: number) => {
  const width = Math.max(NARROWEST_FRAME, Math.min(text.length, charactersPerLine - 4));
  return splitStringIntoLines(text, width).map((line) => `[${line.trim().padEnd(width)}]`);
};

/** The wrapped text between a prefix and an amount at the right end. Both stand on the first line. */
export const getTabulatedString = (
  prefix: string,
  text: string,
  suffix: string,
  width: number,
  gap: number,
): string => {
  const column = width - prefix.length - gap - suffix.length;
  // An amount that leaves no room stands below, for the text must not get lost.
  if (suffix && column < 1) return `${getTabulatedString(prefix, text, '', width, 0)}\n${suffix.padStart(width)}`;
  return splitStringIntoLines(text, column)
    .map((line, index) => {
      const [start, end] = index === 0 ? [prefix, suffix] : [' '.repeat(prefix.length), ''];
      return `${start}${line.trim().padEnd(column)}${' '.repeat(gap)}${end}`;
    })
    .join('\n');
};
