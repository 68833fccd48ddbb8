import { config } from '@/config';
import { logger } from '@/foundation/logger';
import type { PushData } from '@/rdx/pushNotifications/slice';
import type { WebappLaunchParams } from '@/rdx/webappGateway/slice';

/** The page that a support push opens, with the provider and the case that it is about. */
export interface SupportLink {
  launchParams: WebappLaunchParams;
  providerId?: number;
  caseId?: string;
}

const parse = (value: unknown): unknown => {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch (error) {
    logger.error('Failed to parse payload data', error);
  }
};

/** Returns undefined for anything but http and https addresses. */
export const readPageAddress = (text: string) => {
  try {
    const address = new URL(text);
    return /^https?:$/.test(address.protocol) ? address : undefined;
  } catch (error) {
    logger.error('Failed to extract URL params', error);
  }
};

const isThisMachine = (hostname: string) => hostname === 'localhost' || hostname === '127.0.0.1';

/** True if requests to the address are encrypted, or don't leave this machine. */
export const isSecureAddress = ({ protocol, hostname }: URL) => protocol === 'https:' || isThisMachine(hostname);

/** A push could be forged, so only the platform's own pages get the token. */
const mayReceiveAccessToken = (address: URL) =>
  config.hostsTrustedWithAccessToken.includes(address.host) && isSecureAddress(address);

const readProviderId = (handle: string | null) => {
  const id = handle?.startsWith('provider-') ? Number.parseInt(handle.slice('provider-'.length), 10) : Number.NaN;
  return Number.isNaN(id) ? undefined : id;
};

/** Returns undefined when the push contains no http or https address. */
export const readSupportLink = ({ web_deeplink }: PushData): SupportLink | undefined => {
  const params = parse(web_deeplink);
  if (typeof params !== 'object' || params === null || !('url' in params) || typeof params.url !== 'string') return;
  const address = readPageAddress(params.url);
  if (!address) return;
  const wantsToken = 'include_auth_header' in params && params.include_auth_header === true;
  return {
    launchParams: { url: params.url, include_auth_header: wantsToken && mayReceiveAccessToken(address) },
    providerId: readProviderId(address.searchParams.get('user_handle')),
    caseId: address.searchParams.get('support_case_id') || undefined,
  };
};
