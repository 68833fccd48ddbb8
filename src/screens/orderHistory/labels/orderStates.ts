import type { ProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Colors } from '@/uikit/tokens/Colors';

// How past orders are named and coloured.

/** Only the states in which an order can be found later on. */
export const intlIdForOrderState: Partial<Record<ProviderOrderState, MessageId>> = $tk.global.enums.ProviderOrderState;

const failures: readonly ProviderOrderState[] = ['failed', 'rejected', 'did_not_respond'];

export const getColorForProviderState = (state: ProviderOrderState | undefined) => {
  if (state === 'picked_up') return Colors.content.actionPrimary;
  return state && failures.includes(state) ? Colors.content.dangerPrimary : Colors.content.primary;
};
