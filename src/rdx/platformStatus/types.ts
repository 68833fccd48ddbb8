import type { Status } from '@/api/contract/enums/DpPlatformStatusNoAuthService';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

/** One text in several languages, by locale. */
type TextByLocale = Record<string, string>;

export interface PlatformTextContent {
  text: TextByLocale;
}

export interface PlatformDialogContent {
  title: TextByLocale;
  body: TextByLocale;
  buttonLabel: TextByLocale;
}

/** How the platform is doing in this city, and what it has to say about it. */
export interface PlatformStatusSliceState {
  updateRequestState: NetworkRequestState;
  status: Status;
  isIncidentDialogShown: boolean;
  isRecoveryDialogShown: boolean;
  incidentBannerContent: PlatformTextContent | null;
  incidentStatusDialogContent: PlatformTextContent | null;
  incidentDialogContent: PlatformDialogContent | null;
  recoveryDialogContent: PlatformDialogContent | null;
}
