import type { PushWork } from './contract';

const PAUSE = 5000;

const pause = () => new Promise((resolve) => setTimeout(resolve, PAUSE));

/** Undefined when the server knows of no pushes. */
const fetchPushes = async (userId: string | number): Promise<unknown[] | undefined> => {
  const response = await fetch(`/sandbox/pushes?user_id=${encodeURIComponent(userId)}`, { cache: 'no-store' });
  if (response.status === 404) return undefined;
  const { pushes } = await response.json();
  return Array.isArray(pushes) ? pushes : undefined;
};

/** The sandbox platform keeps pushes until their page asks. Any other server answers that there are none, and is left alone. */
export const askServer = async (loadWork: () => Promise<PushWork>) => {
  const { take, getUserId } = await loadWork();
  for (;;) {
    const userId = getUserId();
    try {
      const pushes = userId ? await fetchPushes(userId) : [];
      if (!pushes) return;
      for (const push of pushes) await take({ data: push });
    } catch {
      // The server is away, or its answer got lost.
    }
    await pause();
  }
};
