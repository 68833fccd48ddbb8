export interface Entry {
  at: number;
  /** Entries with the same time run in the order in which they were added. */
  number: number;
  run: (() => void) | null;
}

const isBefore = (one: Entry, other: Entry) => (one.at === other.at ? one.number < other.number : one.at < other.at);

let lastNumber = 0;

/** A priority queue of timed events. It is a heap, because a simulated week has millions of them. */
export class EventQueue {
  private heap: Entry[] = [];
  /** Without cancelled entries. */
  size = 0;

  add(at: number, run: () => void): Entry {
    lastNumber += 1;
    const entry = { at, number: lastNumber, run };
    this.heap.push(entry);
    this.size += 1;
    this.siftUp(this.heap.length - 1);
    return entry;
  }

  cancel(entry: Entry) {
    if (!entry.run) return;
    entry.run = null;
    this.size -= 1;
  }

  clear() {
    this.heap = [];
    this.size = 0;
  }

  /** Returns the earliest entry without removing it. */
  peek(): Entry | undefined {
    while (this.heap[0]?.run === null) this.removeFirst();
    return this.heap[0];
  }

  /** Removes the earliest entry, and returns its callback. */
  take(): (() => void) | undefined {
    const entry = this.peek();
    if (!entry?.run) return undefined;
    const { run } = entry;
    entry.run = null;
    this.removeFirst();
    this.size -= 1;
    return run;
  }

  private removeFirst() {
    const last = this.heap.pop();
    if (!last || this.heap.length === 0) return;
    this.heap[0] = last;
    this.siftDown();
  }

  private siftUp(start: number) {
    const { heap } = this;
    for (let index = start; index > 0; ) {
      const parent = (index - 1) >> 1;
      const [entry, above] = [heap[index], heap[parent]];
      if (!entry || !above || !isBefore(entry, above)) return;
      [heap[index], heap[parent]] = [above, entry];
      index = parent;
    }
  }

  private siftDown() {
    const { heap } = this;
    for (let index = 0; ; ) {
      const [left, right] = [2 * index + 1, 2 * index + 2];
      const [one, other] = [heap[left], heap[right]];
      const child = one && other && isBefore(other, one) ? right : left;
      const [entry, below] = [heap[index], heap[child]];
      if (!entry || !below || !isBefore(below, entry)) return;
      [heap[index], heap[child]] = [below, entry];
      index = child;
    }
  }
}
