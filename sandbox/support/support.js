// The support page: staff choose a topic, then get scripted answers. It runs in the app's web view, or in an iframe.

const { kitchen, orderId, visitor, unread } = JSON.parse(document.body.dataset.facts);
const order = orderId ? `order ${orderId}` : 'your order';

const TOPICS = orderId
  ? ['The courier is late', 'An item is sold out', 'The eater changed their mind', 'Something else']
  : ['A courier', 'Our menu', 'The printer', 'Our payments', 'Something else'];

/** The first entry that matches a message is the answer. */
const ANSWERS = [
  [/courier|driver|late/i, `I have called the courier of ${order}. They are on their way to you.`],
  [
    /sold out|item|menu|dish/i,
    'Mark the dish as sold out under Menu. I will tell the eater, and offer something else.',
  ],
  [
    /printer|receipt|paper/i,
    'Please look whether the printer has paper, then print a test page under Settings, Printer.',
  ],
  [/pay|money|refund|deduct/i, 'I see your last payout. It reaches your bank within two working days.'],
  [/eater|cancel|mind/i, `I will talk to the eater of ${order}. Please keep the food warm for five minutes.`],
  [/thank|bye/i, 'You are welcome. Have a good day!'],
  [/./, 'Thank you. A colleague looks into it and answers here.'],
];
const THINKING_MS = 600;

const find = (selector) => document.querySelector(selector);
const isFramed = window.parent !== window;

/** `*` is safe as the target origin: the Content-Security-Policy limits which pages can frame this one. */
const tellApp = (message) => isFramed && window.parent.postMessage(message, '*');

const isChat = () => location.pathname.endsWith('/chat');

const say = (text, from = 'support') => {
  const line = document.createElement('li');
  line.dataset.from = from;
  line.textContent = text;
  find('ol').append(line);
  line.scrollIntoView();
};

const answer = (text) => setTimeout(say, THINKING_MS, text);

let name = visitor;
let topic;

const reply = (text) => ANSWERS.find(([pattern]) => pattern.test(text))[1];

const greet = () => {
  if (unread > 0 && !find('ol').hasChildNodes()) say('Your last question is settled. The receipt is in your mail.');
  say(name ? `Hello ${name}! You write about: ${topic}.` : 'Hello! Who is there?');
  if (name) answer(reply(topic));
};

const hear = (text) => {
  say(text, 'staff');
  if (name) return answer(reply(text));
  name = text;
  answer(`Thank you, ${name}. ${reply(topic)}`);
};

const show = () => {
  find('#topics').hidden = isChat();
  find('#chat').hidden = !isChat();
  tellApp({ address: location.href, canGoBack: (history.state?.depth ?? 0) > 0 });
};

const openChat = (chosen) => {
  topic = chosen;
  history.pushState({ depth: (history.state?.depth ?? 0) + 1 }, '', `chat${location.search}`);
  show();
  greet();
  find('input').focus();
};

find('#kitchen').textContent = kitchen;
if (orderId) find('h1').textContent = `What is wrong with ${order}?`;
find('ul').append(
  ...TOPICS.map((text) => {
    const button = document.createElement('button');
    button.textContent = text;
    button.addEventListener('click', () => openChat(text));
    const line = document.createElement('li');
    line.append(button);
    return line;
  }),
);
find('form').addEventListener('submit', (event) => {
  event.preventDefault();
  const { text } = event.target.elements;
  if (text.value.trim()) hear(text.value.trim());
  text.value = '';
});
find('#close').addEventListener('click', (event) => {
  // A browser can't open the app's own link scheme, so the page around the iframe handles the link.
  if (isFramed) event.preventDefault();
  tellApp({ link: event.currentTarget.href });
});
window.addEventListener('popstate', show);
window.addEventListener('message', ({ source, data }) => {
  // At depth 0, going back would leave the support page.
  if (source === window.parent && data === 'goBack' && history.state?.depth > 0) history.back();
});
show();
