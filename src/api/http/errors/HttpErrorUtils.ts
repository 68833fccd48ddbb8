/**
 * An error that tells its own name. Builds rename classes, and a program may hold two copies of one class, so
 * neither `instanceof` nor the class's own name can be trusted.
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
