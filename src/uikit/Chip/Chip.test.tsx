import { getChipPadding, getStartsOrEndsWithEmoji, removeEmojis } from './Chip';

it.each([
  ['a plain label', { label: 'Spicy' }, 8, 8],
  ['an icon', { label: 'Spicy', hasIcon: true }, 8, 6],
  ['an emoji at the start', { label: '🌶️ Spicy' }, 7, 8],
  ['an emoji at the end, whatever the icon', { label: 'Spicy 🌶️', hasIcon: true }, 8, 7],
  ['emoji that are ignored', { label: '🌶️ Spicy', adjustForEmoji: false }, 8, 8],
])('pads a small chip with %s', (_case, content, paddingLeft, paddingRight) => {
  const padding = getChipPadding({ size: 'small', adjustForEmoji: true, hasIcon: false, ...content });
  expect(padding).toEqual({ paddingLeft, paddingRight, paddingVertical: 6 });
});

it.each([
  ['', false, false, ''],
  ['2 soups', false, false, '2 soups'],
  ['🇨🇿 Czech', true, false, 'Czech'],
  ['Well done 👩🏽‍🍳', false, true, 'Well done'],
  ['❤️ 1️⃣ ⭐', true, true, ''],
  ['नमस्‍ते 👍', false, true, 'नमस्‍ते'],
])('finds the emoji of "%s"', (text, hasEmojiStart, hasEmojiEnd, rest) => {
  expect(getStartsOrEndsWithEmoji(text)).toEqual({ hasEmojiStart, hasEmojiEnd });
  expect(removeEmojis(text)).toBe(rest);
});
