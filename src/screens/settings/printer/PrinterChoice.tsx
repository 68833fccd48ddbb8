/*
 * Lists the printers it is given as options and stores the chosen one's identifier as the active
 * printer. The active printer is read from the store and not kept here, so the marked option and
 * the heading follow it even when it changes elsewhere.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { PrinterInfo } from '@/printing/types';
import { selectActivePrinter, setActivePrinterByIdAction } from '@/rdx/printer/slice';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { Separator } from '@/screens/generic/options/Separator';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const ids = $tid.screens.PrinterScreen.discoveryContent;

/** Until a printer is chosen no receipt prints, and nothing else would say so: the heading becomes a warning. */
const Heading = ({ isChoiceDue }: { isChoiceDue: boolean }) => (
  <View style={styles.heading}>
    {isChoiceDue && <Icon name="alert" size={24} color={Colors.content.dangerPrimary} />}
    <Text
      type="HeadingXS"
      color={isChoiceDue ? Colors.content.dangerPrimary : undefined}
      intlId={$tk.screens.PrinterDiscovery.printers}
      testID={ids.printersTitle}
    />
  </View>
);

/** The printers that were found. Receipts go to the chosen one. */
export const PrinterChoice = ({ printers }: { printers: PrinterInfo[] }) => {
  const dispatch = useDispatch();
  // Undefined while no printer is active, and then none of the rows matches.
  const chosen = useSelector(selectActivePrinter)?.identifier;
  // The warning depends on the printers in the list, not only on whether one is active. With B
  // active and only A and C found, no row matches and the heading still warns; an empty list warns
  // as well. The identifier is both key and index of a row, so two printers must not share one.
  return (
    <View>
      <Heading isChoiceDue={!printers.some(({ identifier }) => identifier === chosen)} />
      <OptionGroup
        selectedIndex={chosen ?? null}
        onChange={(identifier) => dispatch(setActivePrinterByIdAction(identifier))}
        itemStyle={styles.row}
        useSeparator
      >
        {printers.map(({ identifier, name }) => (
          <OptionGroupItem
            key={identifier}
            index={identifier}
            title={name}
            textType="BodyMRegular"
            testID={getExtendedTestID(ids.printer, identifier)}
            reversed
          />
        ))}
      </OptionGroup>
      <Separator />
    </View>
  );
};

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 32, paddingBottom: 8 },
  row: { paddingVertical: 16 },
});
