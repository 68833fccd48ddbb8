import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { getDisabledTestID, getExtendedTestID, getSelectedTestID } from '@/screens/generic/testIds';
import { Spinner } from '@/uikit/Spinner/Spinner';
import type { PrimitiveIntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

export interface GenericRowWithToggleProps {
  intlId: MessageId;
  intlValues?: PrimitiveIntlValuesMap;
  detailsIntlId?: MessageId;
  detailsIntlValues?: PrimitiveIntlValuesMap;
  /** Otherwise each text is cut to one line. */
  shouldWrapText?: boolean;
  toggleValue?: boolean;
  /** Called with the new value. The row keeps showing `toggleValue` until the caller changes that. */
  onValueChange?(value: boolean): void;
  isDisabled?: boolean;
  /** Shows a spinner while the caller saves the value. */
  isLoading?: boolean;
  testID?: string;
}

const getToggleTestID = ({ isDisabled, toggleValue, testID }: GenericRowWithToggleProps) => {
  if (isDisabled) return getDisabledTestID(testID);
  return toggleValue ? getSelectedTestID(testID) : testID;
};

const Texts = (props: GenericRowWithToggleProps) => {
  const shared = {
    ellipsizeMode: props.shouldWrapText ? undefined : 'tail',
    testID: getExtendedTestID(props.testID, 'text'),
  } as const;
  return (
    <View style={styles.texts}>
      <Text {...shared} type="BodyMRegular" intlId={props.intlId} intlValues={props.intlValues} />
      {props.detailsIntlId && (
        <Text
          {...shared}
          type="BodySRegular"
          intlId={props.detailsIntlId}
          intlValues={props.detailsIntlValues}
          style={styles.details}
        />
      )}
    </View>
  );
};

/** A row with a text and a toggle, for settings that can be switched on and off. */
export const GenericRowWithToggle = (props: GenericRowWithToggleProps) => {
  const { intlId, intlValues, toggleValue = false, isDisabled = false, isLoading = false, onValueChange } = props;
  const label = useIntlMessage(intlId, intlValues);
  return (
    <View style={styles.row}>
      <Texts {...props} />
      {isLoading ? (
        <Spinner size={32} />
      ) : (
        <Toggle
          aria-label={label}
          value={toggleValue}
          disabled={isDisabled}
          onValueChange={onValueChange}
          testID={getToggleTestID(props)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 19,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border.separator,
  },
  texts: { flex: 1, paddingRight: 20 },
  details: { marginTop: 2 },
});
