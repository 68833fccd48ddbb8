import { AppVersionState } from '../../../src/api/contract/enums/DeliveryProviderAppNoAuthService';
import { Status } from '../../../src/api/contract/enums/DpPlatformStatusNoAuthService';
import { featureFlags } from '../../../src/api/contract/records/flags';
import { platformStatus } from '../../../src/api/contract/records/platform';
import { enumOf, optional } from '../../../src/api/contract/schema';
import { action } from '../Action';

const RECOVERY_SHOWN_SECONDS = 1800;

const english = (text: string) => ({ 'en-US': text });

const INCIDENT = {
  incident_banner_content: { text: english('Orders may arrive late') },
  incident_status_dialog_content: { text: english('We are working on a technical problem.') },
  incident_dialog_content: {
    title: english('Technical problems'),
    body: english('Orders may arrive late.'),
    button_label: english('OK'),
  },
};
const RECOVERY = {
  recovery_dialog_content: {
    title: english('All good again'),
    body: english('The problem is solved.'),
    button_label: english('OK'),
  },
};

export const platformActions = {
  /** Replaces the feature flags of signed-in clients, of signed-out ones, or both. */
  setFlags: action(
    { signed_in: optional(featureFlags), signed_out: optional(featureFlags) },
    ({ signed_in, signed_out }, { platform }) => {
      const { signedIn, signedOut } = platform.flags;
      platform.flags = { signedIn: signed_in ?? signedIn, signedOut: signed_out ?? signedOut };
    },
  ),

  /** The result when apps check whether their version is still supported. */
  setVersionVerdict: action({ verdict: enumOf(AppVersionState) }, ({ verdict }, { platform }) => {
    platform.versionVerdict = verdict;
  }),

  /** Starts an incident, or ends it with `operational`. For half an hour after that, clients get the text of the recovery. */
  setIncident: action(
    { status: enumOf(Status), app: optional(platformStatus.fields.app) },
    ({ status, app }, { platform }) => {
      const wasIncident = platform.incident !== null;
      const isIncident = status !== Status.OPERATIONAL;
      platform.incident = isIncident ? { status, app: app ?? INCIDENT } : null;
      platform.recovery =
        wasIncident && !isIncident ? { text: app ?? RECOVERY, until: platform.now + RECOVERY_SHOWN_SECONDS } : null;
    },
  ),
};
