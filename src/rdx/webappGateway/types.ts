import type { SupportPage } from '@/api/contract/records/platform';

/** Where the support page is, and whether it wants the staff's access token. */
export type WebappLaunchParams = SupportPage['webapp_launch_params'];

/** Whose support, and about which order: `orderId` is the full id, `orderIdApi` the platform's own. */
export interface SupportLaunch {
  providerId?: number;
  orderId?: string;
  orderIdApi?: number;
}

export interface WebappGatewaySliceState {
  isWebappVisible: boolean;
}
