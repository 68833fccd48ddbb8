const MOST = 1000;

/** What clients uploaded last, for whoever wants to look at it. */
export class Uploads<T> {
  private kept: readonly T[] = [];

  add(entries: readonly T[]) {
    this.kept = [...this.kept, ...entries].slice(-MOST);
  }

  get all() {
    return this.kept;
  }
}
