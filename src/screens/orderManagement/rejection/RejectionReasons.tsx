import { StyleSheet } from 'react-native';
import { rejectionReasonOptions } from '@/orderEngine/rejectionReasonOptions';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { OptionGroupItemType } from '@/screens/generic/options/OptionGroupItemType';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  /** Position of the chosen reason. */
  chosen: number;
  onChoose(position: number): void;
  promptTestID: string;
}

/** The reasons to choose from. The last one leads on to the dishes. */
export const RejectionReasons = ({ chosen, onChoose, promptTestID }: Props) => (
  <>
    <Text
      type="BodyMRegular"
      color={Colors.content.secondary}
      intlId={$tk.screens.CancelOrder.cancellationReasonTitle}
      testID={promptTestID}
    />
    <OptionGroup selectedIndex={chosen} onChange={onChoose} useSeparator itemStyle={styles.row}>
      {rejectionReasonOptions.map(({ intlId, reason }) => (
        <OptionGroupItem
          key={reason}
          reversed
          type={reason === 'items_out_of_stock' ? OptionGroupItemType.CHEVRON : OptionGroupItemType.RADIO_BUTTON}
          textType="BodyMRegular"
          intlId={intlId}
          testID={intlId}
        />
      ))}
    </OptionGroup>
  </>
);

const styles = StyleSheet.create({ row: { paddingTop: 16, paddingBottom: 15 } });
