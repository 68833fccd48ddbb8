/** No colour of our own: selected text is highlighted as the system does it. */
export const getTextSelectionColor = (): string | undefined => undefined;
