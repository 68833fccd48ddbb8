/**
 * Symbols that are drawn as pictures, and the joints and marks inside those made of several characters. Written as
 * ranges: not every engine knows the Unicode property of emoji.
 */
const SYMBOLS = [
  '\\u{1F000}-\\u{1FAFF}', // pictures, flags and skin tones
  '\\u{2600}-\\u{27BF}', // weather, signs, dingbats
  '\\u{2B00}-\\u{2BFF}',
  '\\u{2300}-\\u{23FF}', // watch, hourglass, media keys
  '\\u{203C}\\u{2049}\\u{2122}\\u{2139}\\u{2194}-\\u{21AA}\\u{25AA}-\\u{25FE}\\u{3030}\\u{303D}\\u{3297}\\u{3299}',
  '\\u{FE0F}\\u{20E3}\\u{E0020}-\\u{E007F}', // picture form, keycap, regions of a flag
].join('');

/** A new pattern at every call: one with the global flag remembers where it stopped. */
export const emojiRegex = () => new RegExp(`[0-9#*]\\u{FE0F}?\\u{20E3}|[${SYMBOLS}]|\\u{200D}(?=[${SYMBOLS}])`, 'gu');

export const removeEmojis = (text: string): string => text.replace(emojiRegex(), '').trim();

export function getStartsOrEndsWithEmoji(text?: string | null) {
  const characters = Array.from(text ?? '');
  const isEmoji = (character = '') => emojiRegex().test(character);
  return { hasEmojiStart: isEmoji(characters[0]), hasEmojiEnd: isEmoji(characters.at(-1)) };
}
