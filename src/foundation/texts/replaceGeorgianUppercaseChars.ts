const CAPITALS = /[\u1C90-\u1CBA\u1CBD-\u1CBF]/g;
const DISTANCE = 0x1c90 - 0x10d0;

/** Georgian is written without capital letters, and the fonts of many tablets have none: they would show boxes. */
export const replaceGeorgianUppercaseChars = (text: string) =>
  text.replace(CAPITALS, (letter) => String.fromCharCode(letter.charCodeAt(0) - DISTANCE));
