import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { InactiveChangeReason } from '@/api/contract/records/provider';
import type { MessageId } from '@/foundation/keys/messageIds';
import {
  FALLBACK_LEAVING_TARV_REASONS,
  FALLBACK_LONG_TERM_REASONS,
  FALLBACK_MAIN_INACTIVE_CHANGE_REASONS,
} from '@/rdx/provider/types/fallbackInactiveReasons';
import type { FollowUpProps } from '@/screens/availability/FollowUpProps';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem, OptionGroupItemType } from '@/screens/generic/options/OptionGroupItem';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { Button } from '@/uikit/Button/Button';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const fallbackReasons = [
  ...FALLBACK_MAIN_INACTIVE_CHANGE_REASONS,
  ...FALLBACK_LONG_TERM_REASONS,
  ...FALLBACK_LEAVING_TARV_REASONS,
];
const messageIds = new Set(fallbackReasons.map(({ translated_change_reason }) => translated_change_reason));

const isMessageId = (text: string): text is MessageId => messageIds.has(text);

/** The platform sends translated texts. The app's fallback reasons have a message id in the same field. */
export const getReasonText = ({ translated_change_reason: text }: InactiveChangeReason) =>
  isMessageId(text) ? { intlId: text } : { title: text };

/** Shared by the dialogs that ask for the reasons. */
export const goOfflineButtonProps = {
  type: 'Danger',
  takesEffectAtOnce: true,
  intlId: $tk.components.OfflineReasonsModal.goOffline,
  testID: $tid.components.AvailabilityStatus.offlineReasonsModal.goOfflineBtn,
} as const satisfies ButtonProps;

interface Props extends FollowUpProps {
  reasons: readonly InactiveChangeReason[];
  /** Marks the reason that opens the next dialog instead of being selected. */
  leadingFlag: 'is_long_term_closure' | 'is_leaving_tarv';
  onLeadingReasonPress(): void;
  /** Takes the English text of the reason. */
  onGoingOfflinePress(reason: string): void;
}

const { RADIO_BUTTON, CHEVRON } = OptionGroupItemType;

/** Asks why the provider goes offline. Shown with the main reasons first, then with those for a long closure. */
export const GoingOfflineReasonsModal = (props: Props) => {
  const { reasons, leadingFlag, onLeadingReasonPress, onGoingOfflinePress, ...others } = props;
  const [chosen, setChosen] = useState<InactiveChangeReason | null>(null);
  const choose = (index: number) => {
    const reason = reasons[index] ?? null;
    if (reason?.[leadingFlag]) onLeadingReasonPress();
    else setChosen(reason);
  };
  return (
    <CommonModalOrientationAware
      isVisible
      titleIntlId={$tk.components.OfflineReasonsModal.title}
      testID={$tid.components.AvailabilityStatus.offlineReasonsModal.modal}
      {...others}
    >
      <Text
        type="BodyMRegular"
        color={Colors.content.secondary}
        intlId={$tk.components.OfflineReasonsModal.selectReason}
        style={styles.question}
      />
      <OptionGroup
        useSeparator
        selectedIndex={chosen && reasons.indexOf(chosen)}
        onChange={choose}
        itemStyle={styles.row}
      >
        {reasons.map((reason) => (
          <OptionGroupItem
            key={reason.translated_change_reason}
            {...getReasonText(reason)}
            textType="BodyMRegular"
            reversed
            type={reason[leadingFlag] ? CHEVRON : RADIO_BUTTON}
            testID={reason.translated_change_reason}
          />
        ))}
      </OptionGroup>
      <Button
        {...goOfflineButtonProps}
        disabled={!chosen}
        aria-hidden={!chosen}
        onPress={() => chosen && onGoingOfflinePress(chosen.default_language_change_reason)}
        style={[styles.button, !chosen && styles.invisible]}
      />
    </CommonModalOrientationAware>
  );
};

const styles = StyleSheet.create({
  question: { marginTop: 8 },
  row: { paddingVertical: 14 },
  button: { marginVertical: 16 },
  // Still takes up space, so that the rows do not move when the button appears.
  invisible: { opacity: 0 },
});
