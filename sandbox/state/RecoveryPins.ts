import type { Account } from './Account';

/** The sandbox sends no real mails, so the PIN is always the same. */
const PIN = '123456';
const GOOD_FOR_SECONDS = 900;
const MAX_PINS = 1000;
const MAX_MAILS = 20;

/** PINs for resetting a forgotten password, one for each device. */
export class RecoveryPins {
  private readonly byDevice = new Map<string, { account: Account; askedAt: number }>();
  /** The last mails that would have been sent, oldest first. */
  mails: readonly { email: string; pin: string; sent_at: number }[] = [];

  send(deviceId: string, account: Account, now: number) {
    this.mails = [...this.mails, { email: account.email, pin: PIN, sent_at: now }].slice(-MAX_MAILS);
    this.byDevice.delete(deviceId);
    this.byDevice.set(deviceId, { account, askedAt: now });
    const [oldest] = this.byDevice.keys();
    if (this.byDevice.size > MAX_PINS && oldest !== undefined) this.byDevice.delete(oldest);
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
