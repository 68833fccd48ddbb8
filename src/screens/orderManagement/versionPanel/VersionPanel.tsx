import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCurrentUpdateVersionForDisplay } from '@/foundation/storage';
import { Symbols } from '@/foundation/texts/Symbols';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useAppDistro } from '@/screens/generic/useAppDistro';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

/** Tells staff and support which build is running. */
export const VersionPanel = memo(function VersionPanel() {
  const { config } = useAppServices();
  const codepush = getCurrentUpdateVersionForDisplay() ?? Symbols.empty;
  return (
    <View style={styles.panel}>
      <Text
        type="BodyXSRegular"
        color={StaticDarkColors.content.secondary}
        style={styles.line}
        intlId={$tk.screens.Home.merchantAppVersionString}
        intlValues={{ version: config.version, codepush, distro: useAppDistro() }}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { alignItems: 'center', justifyContent: 'center', padding: 16 },
  line: { lineHeight: 16 },
});
