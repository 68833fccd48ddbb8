/*
 * Collects the reasons and an optional comment from a provider that is about to leave, and hands
 * both to the caller in one call. Ticks and text live only in this component's state; nothing goes
 * out until the button runs `send`. Rows are identified by their position in `leavingTarvReasons`,
 * which is turned back into texts only at that moment. The button and the reasons' labels come
 * from the dialog that asks the earlier question.
 */
import { Fragment, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { InactiveChangeReason } from '@/api/contract/records/provider';
import type { FollowUpProps } from '@/screens/availability/FollowUpProps';
import { toggleTicked } from '@/screens/generic/options/CheckboxList';
import { OptionGroupButton, OptionGroupItem, OptionGroupItemType } from '@/screens/generic/options/OptionGroupItem';
import { Separator } from '@/screens/generic/options/Separator';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { InfoBox } from '@/uikit/InfoBox/InfoBox';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import { Colors } from '@/uikit/tokens/Colors';
import { getReasonText, goOfflineButtonProps } from './GoingOfflineReasonsModal';

interface Props extends FollowUpProps {
  /**
   * Ticks refer to positions in this list, so its order has to stay the same while the dialog is
   * mounted.
   */
  leavingTarvReasons: readonly InactiveChangeReason[];
  /** Takes the English texts of the ticked reasons, and what staff wrote. */
  onGoingOfflinePress(reasons: string[], comment: string | undefined): void;
}

/**
 * Serves both as the input's limit and as the second number of the counter, so that "37/100" can't
 * disagree with what the field accepts.
 */
const MAX_CHARACTERS = 100;
const texts = $tk.components.ExitSurveyModal;
const ids = $tid.components.AvailabilityStatus.offlineReasonsModal;

/** Asks a restaurant that wants to leave the platform for its reasons. */
export const ExitSurveyModal = ({ leavingTarvReasons, onGoingOfflinePress, ...others }: Props) => {
  // Positions rather than reasons: with the first and third rows ticked it holds 0 and 2.
  const [ticked, setTicked] = useState<number[]>([]);
  const [comment, setComment] = useState('');
  const send = () => {
    // Looks up the default-language text, not the translated one on screen. A position without a
    // reason gives an empty string, which the filter below drops.
    const reasons = ticked.map((index) => leavingTarvReasons[index]?.default_language_change_reason ?? '');
    // An empty comment goes out as `undefined`. One made of spaces counts as text, both here and
    // for enabling the button.
    onGoingOfflinePress(reasons.filter(Boolean), comment || undefined);
  };
  // One tick or one typed character is enough to enable the button. `others` is spread last, so a
  // prop passed in by the caller wins over those set here.
  return (
    <CommonModalOrientationAware
      isVisible
      titleIntlId={texts.title}
      testID={ids.modal}
      enableContentPanningGesture={false}
      primaryButtonProps={{ ...goOfflineButtonProps, disabled: ticked.length === 0 && !comment, onPress: send }}
      {...others}
    >
      {leavingTarvReasons.map((reason, index) => (
        <Fragment key={reason.translated_change_reason}>
          {index > 0 && <Separator />}
          <OptionGroupButton
            index={index}
            item={
              <OptionGroupItem
                {...getReasonText(reason)}
                textType="BodyMRegular"
                reversed
                type={OptionGroupItemType.CHECKBOX}
                testID={reason.translated_change_reason}
              />
            }
            isSelected={ticked.includes(index)}
            style={styles.row}
            onPress={() => setTicked(toggleTicked(ticked, index))}
          />
        </Fragment>
      ))}
      <TextInput
        multiline
        minNumberOfLines={3}
        maxLength={MAX_CHARACTERS}
        submitBehavior="newline"
        placeholderIntlId={texts.moreInfoText}
        value={comment}
        onChangeText={setComment}
        testID={ids.otherReasonInput}
        style={styles.comment}
      />
      <Text type="BodySRegular" color={Colors.content.secondary} style={styles.counter}>
        {`${comment.length}/${MAX_CHARACTERS}`}
      </Text>
      <InfoBox type="info" iconName="info-filled" messageIntlId={texts.alertInfo} />
    </CommonModalOrientationAware>
  );
};

const styles = StyleSheet.create({
  row: { paddingVertical: 14 },
  comment: { marginTop: 8 },
  counter: { textAlign: 'right', marginTop: 4, marginBottom: 16 },
});
