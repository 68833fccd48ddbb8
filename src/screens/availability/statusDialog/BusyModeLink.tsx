import { StyleSheet } from 'react-native';
import { Button } from '@/uikit/Button/Button';
import { Colors } from '@/uikit/tokens/Colors';

/** Leads to the explanation of the busy mode. */
export const BusyModeLink = ({ onPress, isCentred = false }: { onPress(): void; isCentred?: boolean }) => (
  <Button
    type="GhostSmall"
    fontType="BodyMRegular"
    intlId={$tk.components.providerStatusBar.howDoesBusyModeWork}
    onPress={onPress}
    style={isCentred ? styles.centred : styles.link}
    contentStyle={isCentred ? styles.centredLabel : styles.label}
  />
);

const label = { paddingHorizontal: 0, color: Colors.content.promoSecondary };

const styles = StyleSheet.create({
  // The label stands under the text above it.
  link: { alignSelf: 'flex-start', marginLeft: -8 },
  centred: { alignSelf: 'center' },
  label: { ...label, textAlign: 'left' },
  centredLabel: label,
});
