import { gcm } from '@noble/ciphers/aes.js';
import { managedNonce } from '@noble/ciphers/utils.js';

const cipher = managedNonce(gcm);

/** Limits the number of arguments of `fromCharCode`: too many throw. */
const CHUNK = 32_768;

const toBase64 = (bytes: Uint8Array) => {
  let text = '';
  for (let start = 0; start < bytes.length; start += CHUNK) {
    text += String.fromCharCode(...bytes.subarray(start, start + CHUNK));
  }
  return btoa(text);
};

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Encrypts a text with AES-256. The browser's own cryptography can't be used, because it is asynchronous. */
export const encryptText = (key: Uint8Array, text: string) =>
  toBase64(cipher(key).encrypt(new TextEncoder().encode(text)));

/** Throws when the text was damaged or encrypted with another key. */
export const decryptText = (key: Uint8Array, encrypted: string) =>
  new TextDecoder().decode(cipher(key).decrypt(fromBase64(encrypted)));
