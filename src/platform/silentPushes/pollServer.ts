import type { PushWork } from './contract';

const POLL_INTERVAL_MS = 5000;

const waitForNextPoll = () => new Promise((resolve) => setTimeout(resolve, POLL_INTERVAL_MS));

/** Resolves to undefined when the server doesn't support this request. */
const fetchPushes = async (userId: string | number): Promise<unknown[] | undefined> => {
  const response = await fetch(`/sandbox/pushes?user_id=${encodeURIComponent(userId)}`, { cache: 'no-store' });
  if (response.status === 404) return undefined;
  const { pushes } = await response.json();
  return Array.isArray(pushes) ? pushes : undefined;
};

/** Polls the sandbox platform, which keeps pushes until the page fetches them. Stops if the page is from any other server. */
export const pollServer = async (loadWork: () => Promise<PushWork>) => {
  const { handlePush, getUserId } = await loadWork();
  for (;;) {
    const userId = getUserId();
    try {
      const pushes = userId ? await fetchPushes(userId) : [];
      if (!pushes) return;
      for (const push of pushes) await handlePush({ data: push });
    } catch {
      // The server can't be reached, or its response was lost. The next poll tries again.
    }
    await waitForNextPoll();
  }
};
