import { events } from './reactNative.js';

// expo/fetch (ExpoFetchModule.kt, NativeResponse.kt). It sends real requests.
export const network = (tablet) => {
  const { node, run } = tablet;
  const { SharedObject, check, refuse } = tablet.expo;

  const responses = [];
  /** Listeners keep a response in memory (EventEmitter.cpp). */
  tablet.countResponsesInMemory = () =>
    responses.filter((response) => response.listenerCount('readyForJSFinalization') > 0).length;

  class NativeResponse extends SharedObject {
    _rawHeaders = [];
    status = -1;
    statusText = '';
    url = '';
    redirected = false;
    bodyUsed = false;
    #chunks = [];
    #isStreaming = false;
    #finish = () => {};
    #end = new Promise((resolve) => {
      this.#finish = resolve;
    });
    #isComplete = false;

    constructor() {
      super();
      responses.push(this);
    }
    /** Resolves after the headers. The body is received in chunks. */
    async receive(reply) {
      const { status, statusText, url, redirected } = reply;
      Object.assign(this, {
        status,
        statusText,
        url,
        redirected,
        _rawHeaders: [...reply.headers].map((pair) => [...pair]),
      });
      this.#receiveBody(reply.body ?? []);
    }
    async #receiveBody(body) {
      try {
        for await (const chunk of body) {
          if (this.#isStreaming) run(() => this.emit('didReceiveResponseData', Uint8Array.from(chunk)));
          else this.#chunks.push(chunk);
        }
        this.#isComplete = true;
        this.#finish();
        if (this.#isStreaming) run(() => this.emit('didComplete'));
      } catch (error) {
        run(() => this.emit('didFailWithError', error.message));
      }
      this.reportEnd();
    }
    reportEnd() {
      run(() => this.emit('readyForJSFinalization'));
    }
    #take() {
      this.bodyUsed = true;
      return node.Buffer.concat(this.#chunks.splice(0));
    }
    async startStreaming() {
      if (this.#isComplete) return Uint8Array.from(this.#take());
      this.#isStreaming = true;
      for (const chunk of this.#chunks.splice(0)) this.emit('didReceiveResponseData', Uint8Array.from(chunk));
      return null;
    }
    async cancelStreaming() {
      this.#isStreaming = false;
    }
    async arrayBuffer() {
      await this.#end;
      return Uint8Array.from(this.#take()).buffer;
    }
    async text() {
      await this.#end;
      return this.#take().toString('utf8');
    }
  }

  class NativeRequest extends SharedObject {
    #controller = new node.AbortController();
    #response;
    constructor(response) {
      super();
      this.#response = response;
    }
    async start(url, { method, headers, redirect }, body) {
      check('NativeRequest.start', ['String', 'Bytes?'], [url, body]);
      const { signal } = this.#controller;
      const sent = body ? node.Buffer.from(body) : undefined;
      try {
        await this.#response.receive(await node.fetch(url, { method, headers, redirect, signal, body: sent }));
      } catch (error) {
        if (!signal.aborted) this.#response.reportEnd();
        refuse('ERR_FETCH', error.cause?.message ?? error.message);
      }
    }
    async cancel() {
      this.#controller.abort();
    }
  }

  return {
    modules: {
      // Unused by the app's requests, but libraries that observe requests expect these functions.
      Networking: { sendRequest: () => {}, abortRequest: () => {}, clearCookies: () => {}, ...events },
      BlobModule: {
        getConstants: () => ({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'food.tarv.partner.blobs' }),
        addNetworkingHandler: () => {},
        // At its start, React Native's `fetch` makes a blob to see whether it can.
        createFromParts: () => {},
      },
    },
    expoModules: { ExpoFetchModule: () => ({ NativeResponse, NativeRequest }) },
  };
};
