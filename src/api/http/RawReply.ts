/** A reply as it came from the network, before anyone judged it. The body is the parsed value of a JSON reply, else its text. */
export interface RawReply {
  status: number;
  headers: Headers;
  body: unknown;
}
