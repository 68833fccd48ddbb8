// What both pages of the operator are made with.

export const find = (selector) => document.querySelector(selector);

/** Runs an action of the operator. */
export const run = async (action, fields = {}) => {
  const response = await fetch(`/sandbox/${action}`, { method: 'POST', body: JSON.stringify(fields) });
  const { code, message, data } = await response.json();
  if (code !== 0) throw new Error(message);
  return data;
};

export const element = (tag, text = '', children = []) => {
  const made = document.createElement(tag);
  made.append(text, ...children);
  return made;
};

/** Refreshes a page now, and again and again while somebody looks at it; never twice at once. */
export const keepFresh = async (refresh, pauseMs) => {
  for (;;) {
    await refresh();
    do await new Promise((resolve) => setTimeout(resolve, pauseMs));
    while (document.hidden);
  }
};
