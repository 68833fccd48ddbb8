import { HttpResponseError } from './errors/transportErrors';

// Several times the largest menu. A tablet with 2 GB can still hold it.
const MOST_BYTES = 10 * 1024 * 1024;

const tooLarge = () => new HttpResponseError(`The reply is larger than ${MOST_BYTES} bytes`);

/** The body as text, read piece by piece, so that an endless one is given up before it fills the memory. */
export const readReplyText = async (response: Response) => {
  if (Number(response.headers.get('content-length')) > MOST_BYTES) throw tooLarge();
  const reader = response.body?.getReader();
  if (!reader) return response.text();

  const decoder = new TextDecoder();
  let text = '';
  let size = 0;
  for (;;) {
    const { done, value } = await reader.read();
    if (done) return text + decoder.decode();
    size += value.byteLength;
    if (size > MOST_BYTES) throw tooLarge();
    text += decoder.decode(value, { stream: true });
  }
};
