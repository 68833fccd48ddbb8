import { files } from '@/platform/files';
import type { StoredFile } from '@/platform/files/contract';

export interface LogFileSettings {
  /** In bytes. */
  maximumFileSize: number;
  maximumNumberOfFiles: number;
  logsDirectory: string;
}

/** Lines are buffered for this long, so that many are written at once. */
const WRITE_DELAY_MS = 1000;
/** Maximum size of the buffer, in characters. It grows while the device can't write. */
const MAX_BUFFERED_LENGTH = 500_000;
const DIGITS = 8;

const sizeOf = (text: string) => new TextEncoder().encode(text).length;

/** Rotating log files: when the newest is full, another one is started and the oldest deleted. */
export class RotatingLogFiles {
  private lines: string[] = [];
  private bufferedLength = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private work = Promise.resolve();

  constructor(private readonly settings: LogFileSettings) {}

  add(line: string) {
    const text = `${line}\n`;
    this.lines.push(text);
    this.bufferedLength += text.length;
    while (this.bufferedLength > MAX_BUFFERED_LENGTH) this.bufferedLength -= this.lines.shift()?.length ?? 0;
    this.timer ??= setTimeout(() => this.flush(), WRITE_DELAY_MS);
  }

  /** Writes the buffered lines. Never rejects: if writing fails, the lines are written with the next ones. */
  flush() {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.work = this.work.then(() => this.write()).catch(() => {});
    return this.work;
  }

  list() {
    return files.list(this.settings.logsDirectory);
  }

  async deleteAll() {
    await this.flush();
    for (const { path } of await this.list()) await files.delete(path);
  }

  private async write() {
    while (this.lines.length > 0) {
      const { path, room } = await this.chooseFile(sizeOf(this.lines[0] ?? ''));
      const batch = this.takeLines(room);
      try {
        await files.append(path, batch.join(''));
      } catch (error) {
        this.putBack(batch);
        throw error;
      }
    }
  }

  /** Returns the newest file if the line fits, otherwise a new one, for which the oldest is deleted. */
  private async chooseFile(size: number) {
    const { maximumFileSize, maximumNumberOfFiles, logsDirectory } = this.settings;
    const existing = await this.list();
    const newest = existing.at(-1);
    if (newest && newest.size + size <= maximumFileSize) {
      return { path: newest.path, room: maximumFileSize - newest.size };
    }
    const surplus = existing.length + 1 - maximumNumberOfFiles;
    for (const { path } of existing.slice(0, Math.max(surplus, 0))) await files.delete(path);
    return { path: `${logsDirectory}/${nextName(newest)}`, room: maximumFileSize };
  }

  /** As many lines as fit, but at least one. */
  private takeLines(room: number) {
    let left = room;
    const tooMuch = this.lines.findIndex((line) => {
      left -= sizeOf(line);
      return left < 0;
    });
    const batch = this.lines.splice(0, tooMuch < 0 ? this.lines.length : Math.max(tooMuch, 1));
    this.bufferedLength -= lengthOf(batch);
    return batch;
  }

  private putBack(batch: string[]) {
    this.lines = [...batch, ...this.lines];
    this.bufferedLength += lengthOf(batch);
  }
}

const lengthOf = (lines: readonly string[]) => lines.reduce((sum, line) => sum + line.length, 0);

const nextName = (newest?: StoredFile) => {
  const number = Number(newest?.path.match(/(\d+)\.txt$/)?.[1] ?? 0) + 1;
  return `log-${String(number).padStart(DIGITS, '0')}.txt`;
};
