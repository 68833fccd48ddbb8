// Shared by the operator's page and the page of receipts.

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

/** Refreshes a page at once and then periodically while it is visible, each time after the previous refresh has ended. */
export const keepFresh = async (refresh, pauseMs) => {
  for (;;) {
    await refresh();
    do await new Promise((resolve) => setTimeout(resolve, pauseMs));
    while (document.hidden);
  }
};
