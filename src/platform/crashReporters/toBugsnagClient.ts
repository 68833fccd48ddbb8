import type { BugsnagClient } from './contract';

interface Event {
  addMetadata(section: string, facts: Record<string, unknown>): void;
}

/** The common interface of the SDKs for Android and for the browser. */
interface Sdk {
  leaveBreadcrumb(message: string, metadata?: Record<string, unknown>): void;
  notify(error: Error, onError: (event: Event) => void): void;
  startSession(): unknown;
  setUser(id: string): void;
  addMetadata(section: string, facts: Record<string, unknown>): void;
}

export const toBugsnagClient = (sdk: Sdk): BugsnagClient => ({
  leaveBreadcrumb: (message, metadata) => sdk.leaveBreadcrumb(message, metadata),
  notify: (error, sections) =>
    sdk.notify(error, (event) => {
      for (const [name, facts] of Object.entries(sections)) event.addMetadata(name, facts);
    }),
  startSession: () => void sdk.startSession(),
  setUser(id, details) {
    sdk.setUser(id);
    sdk.addMetadata('account', details);
  },
});
