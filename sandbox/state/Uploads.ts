const MAX_CHARACTERS = 10_000_000;
/** Counted for each entry, so that many empty ones reach the limit, too. */
const OVERHEAD = 100;

/** The last uploads of clients. Uploads need no sign-in, so their total size is limited. */
export class Uploads<T> {
  private kept: { entry: T; size: number }[] = [];
  private size = 0;

  add(entries: readonly T[]) {
    for (const entry of entries) {
      const size = JSON.stringify(entry).length + OVERHEAD;
      this.kept.push({ entry, size });
      this.size += size;
    }
    let gone = 0;
    for (const { size } of this.kept) {
      if (this.size <= MAX_CHARACTERS) break;
      this.size -= size;
      gone += 1;
    }
    if (gone > 0) this.kept = this.kept.slice(gone);
  }

  get all(): readonly T[] {
    return this.kept.map(({ entry }) => entry);
  }
}
