import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FontTypeName } from '@/uikit/tokens/FontTypes';
import { DineInPayIcon } from './DineInPayIcon';

interface Props {
  text: string;
  /** The restaurant collects the money itself. */
  isCashOrder?: boolean;
  isUnpaidDineInOrder?: boolean;
  /** Fits into a line of text. */
  isSmall?: boolean;
  textType: FontTypeName;
  testID: string;
}

/** An amount, highlighted when it isn't paid through the platform. */
export const PriceLabel = memo(function PriceLabel(props: Props) {
  const { text, isCashOrder, isUnpaidDineInOrder, isSmall, textType, testID } = props;
  const isMarked = isCashOrder || isUnpaidDineInOrder;
  const size = isSmall ? 20 : 24;
  return (
    <View style={[styles.label, isMarked && styles.marked, isMarked && !isSmall && styles.roomy]} testID={testID}>
      {isCashOrder && <Icon name="cash-filled" size={size} testID={getExtendedTestID(testID, 'cashIcon')} />}
      {isUnpaidDineInOrder && <DineInPayIcon size={size} testID={getExtendedTestID(testID, 'dineInPayIcon')} />}
      <Text type={textType} testID={getExtendedTestID(testID, 'price')}>
        {text}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  label: { flexDirection: 'row', alignItems: 'center', columnGap: 4 },
  marked: { paddingHorizontal: 6, borderRadius: 4, backgroundColor: Colors.bgActive.warningPrimary },
  roomy: { paddingVertical: 4 },
});
