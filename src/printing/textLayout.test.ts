import { getSquareBracketBorderString, getTabulatedString, splitStringIntoLines } from './textLayout';

test.each<[string, number, string[]]>([
  ['abc defg hi', 10, ['abc defg', 'hi']],
  ['abcdefghij abc', 10, ['abcdefghij', 'abc']],
  ['see tarv.example/o/4711-0815 now', 10, ['see', 'tarv.examp', 'le/o/4711-', '0815 now']],
  ['a  b   ', 10, ['a  b']],
  ['one\r\n\ntwo', 10, ['one', '', 'two']],
  ['', 10, ['']],
  ['Ціна 5 €', 6, ['Ціна 5', '€']],
  // These characters have two UTF-16 units each and must not be split, and a vowel sign must stay with its consonant.
  ['🍕🍕🍕🍕', 5, ['🍕🍕', '🍕🍕']],
  ['ไม่ใส่พริก', 6, ['ไม่ใส่', 'พริก']],
  ['ไม่ใส่พริก', 5, ['ไม่ใ', 'ส่พริ', 'ก']],
  ['ab', 0, ['a', 'b']],
  // Printer commands, and a carriage return, which would overwrite the line.
  ['a\u001b@b\u0007\u009bc\rd\te', 20, ['a @b  c d e']],
])('%j in lines of %i', (text, width, lines) => {
  expect(splitStringIntoLines(text, width)).toEqual(lines);
});

test.each<[string, string[]]>([
  ['No onions please', ['[No onions please]']],
  [
    'Please ring the bell twice and leave it at the door',
    ['[Please ring the bell     ]', '[twice and leave it at the]', '[door                     ]'],
  ],
  ['hot', ['[hot ]']],
  ['hot\nnot cold', ['[hot         ]', '[not cold    ]']],
])('puts the note %j in brackets', (text, lines) => {
  expect(getSquareBracketBorderString(text, 29)).toEqual(lines);
});

test.each<[string, string, string, string[]]>([
  ['2 x ', 'Margherita', '€ 9.00', ['2 x Margherita         € 9.00']],
  [
    '1 x ',
    'Chicken burger with extra large fries',
    '€ 12.50',
    ['1 x Chicken burger    € 12.50', '    with extra        ', '    large fries       '],
  ],
  ['', '', '€ 9.00', ['                       € 9.00']],
  ['1 x ', 'Plov', '1 234 567.00 UZS', ['1 x Plov     1 234 567.00 UZS']],
  ['12 x ', 'Samarkand', '1 250 000.00 UZS', ['12 x Samarkand               ', '             1 250 000.00 UZS']],
])('puts %j, %j and %j side by side', (prefix, text, suffix, lines) => {
  expect(getTabulatedString(prefix, text, suffix, 29, 4)).toBe(lines.join('\n'));
});
