/*
 * Collects optional reasons and a free text about a courier in a dialog and hands both to the
 * caller. The checkbox list works with positions in a fixed list of reasons, and submitting turns
 * these back into enum values. Ticks and text are local state, so they last as long as the
 * component stays mounted, while the caller decides when it is visible and what happens to the
 * answers.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { NegativeRatingReason } from '@/api/contract/enums/DeliveryProviderAppService';
import { useIntl } from '@/foundation/translations/useIntl';
import { CheckboxList } from '@/screens/generic/options/CheckboxList';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { Text } from '@/uikit/Text/Text';
import { TextInput } from '@/uikit/TextInput/TextInput';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  isVisible: boolean;
  onClose(): void;
  /** Takes the reasons in the order in which they were ticked. */
  onSubmit(reasons: NegativeRatingReason[], text: string): void;
}

const texts = $tk.components.CourierFeedback;

/**
 * The position of an entry is both its id in the checkbox list and the number kept in the ticked
 * state. Entries can be reordered freely, since the caller only receives the enum values.
 */
const reasons = [
  { value: NegativeRatingReason.RUDE_BEHAVIOUR, id: texts.rudeBehaviour },
  { value: NegativeRatingReason.MISSING_DELIVERY_BAG, id: texts.missingBag },
  { value: NegativeRatingReason.ARRIVED_TOO_LATE, id: texts.arrivedLate },
  { value: NegativeRatingReason.ARRIVED_TOO_EARLY, id: texts.arrivedEarly },
  { value: NegativeRatingReason.TOOK_WRONG_ORDER, id: texts.tookWrongOrder },
  { value: NegativeRatingReason.TOOK_PARTIAL_ORDER, id: texts.partLeftBehind },
  { value: NegativeRatingReason.WRONG_VEHICLE_TYPE, id: texts.wrongVehicleType },
] as const;

/** Asks what was wrong with a courier. All answers are optional. */
export const CourierNegativeFeedbackModal = ({ isVisible, onClose, onSubmit }: Props) => {
  const intl = useIntl();
  const [ticked, setTicked] = useState<number[]>([]);
  const [text, setText] = useState('');
  const submit = () => {
    // Ticking the third entry and then the first gives [2, 0], which becomes [ARRIVED_TOO_LATE,
    // RUDE_BEHAVIOUR]. A position without an entry yields an empty array, which flatMap drops, so
    // no undefined gets into the result.
    onSubmit(
      ticked.flatMap((index) => reasons[index]?.value ?? []),
      text,
    );
    // Closes right after handing over the answers, without waiting for a result.
    onClose();
  };
  return (
    <CommonModalOrientationAware
      isVisible={isVisible}
      onClose={onClose}
      titleIntlId={texts.sorry}
      primaryButtonProps={{
        type: 'Primary',
        fontType: 'BodyCompactLAccent',
        intlId: texts.submit,
        takesEffectAtOnce: true,
        onPress: submit,
      }}
      enablePanDownToClose={false}
      enableContentPanningGesture={false}
    >
      <Text type="BodyMRegular" color={Colors.content.secondary} intlId={texts.issueQuestion} style={styles.question} />
      <CheckboxList
        items={reasons.map((reason, id) => ({ id, label: intl.formatMessage({ id: reason.id }) }))}
        ticked={ticked}
        onChange={setTicked}
      />
      <TextInput
        multiline
        minNumberOfLines={2}
        maxLength={1000}
        submitBehavior="newline"
        placeholderIntlId={texts.describe}
        value={text}
        onChangeText={setText}
        style={styles.text}
      />
    </CommonModalOrientationAware>
  );
};

const styles = StyleSheet.create({ question: { marginTop: 8 }, text: { marginTop: 8 } });
