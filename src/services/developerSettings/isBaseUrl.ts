/** Whether requests could go there. */
export const isBaseUrl = (text: string) => {
  try {
    const { protocol, hostname } = new URL(text);
    return /^https?:$/.test(protocol) && hostname !== '';
  } catch {
    return false;
  }
};
