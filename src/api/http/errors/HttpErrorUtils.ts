/**
 * An error with a fixed class name. Builds rename classes, and the app may contain two copies of a class, so neither
 * `instanceof` nor the name of the class can be trusted.
 */
export abstract class NamedError extends Error {
  constructor(message?: string) {
    super(message);
    this.name = this.getClassName();
  }

  abstract getClassName(): string;
}

const nameOf = (value: unknown): string | undefined => {
  if (typeof value !== 'object' || value === null || !('getClassName' in value)) return undefined;
  return typeof value.getClassName === 'function' ? value.getClassName() : undefined;
};

/** True for errors of the class and of classes derived from it. */
const isInstanceOf = <T extends Error>(error: unknown, errorClass: { prototype: T }): error is T => {
  const wanted = nameOf(errorClass.prototype);
  if (wanted === undefined) return false;
  for (let link = error; nameOf(link) !== undefined; link = Object.getPrototypeOf(link)) {
    if (nameOf(link) === wanted) return true;
  }
  return false;
};

export const HttpErrorUtils = { isInstanceOf };
