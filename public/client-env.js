// Defines an empty `clientEnv`, so reading a setting gives undefined instead of throwing.
globalThis.clientEnv = {};
