import type { Account } from './Account';

/** No mail leaves a sandbox, so everybody gets the same PIN. */
const PIN = '123456';
const GOOD_FOR_SECONDS = 900;
const MOST_PINS = 1000;
const MOST_MAILS = 20;

/** The PINs by which staff prove that a forgotten password's mailbox is theirs: one for each device. */
export class RecoveryPins {
  private readonly byDevice = new Map<string, { account: Account; askedAt: number }>();
  /** What the last mails would have said, oldest first. */
  mails: readonly { email: string; pin: string; sent_at: number }[] = [];

  send(deviceId: string, account: Account, now: number) {
    this.mails = [...this.mails, { email: account.email, pin: PIN, sent_at: now }].slice(-MOST_MAILS);
    this.byDevice.delete(deviceId);
    this.byDevice.set(deviceId, { account, askedAt: now });
    const [oldest] = this.byDevice.keys();
    if (this.byDevice.size > MOST_PINS && oldest !== undefined) this.byDevice.delete(oldest);
  }

  /** The account that the PIN opens on this device, if any. */
  accountFor(deviceId: string, pin: string, now: number): Account | undefined {
    const sent = this.byDevice.get(deviceId);
    return pin === PIN && sent && now < sent.askedAt + GOOD_FOR_SECONDS ? sent.account : undefined;
  }

  useUp(deviceId: string) {
    this.byDevice.delete(deviceId);
  }
}
