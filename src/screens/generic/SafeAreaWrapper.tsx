import type { PropsWithChildren } from 'react';
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FocusAwareStatusBar } from './FocusAwareStatusBar';

type Props = PropsWithChildren<{
  /** Sets the status bar even while the screen is not focused. */
  defaultStatusBar?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** The outermost view of most screens. It adds no safe area insets itself: the layouts around the screens do. */
export const SafeAreaWrapper = ({ defaultStatusBar = false, containerStyle, testID, children }: Props) => {
  const Bar = defaultStatusBar ? StatusBar : FocusAwareStatusBar;
  return (
    <View style={[styles.screen, containerStyle]} testID={testID}>
      <Bar barStyle="light-content" translucent={false} />
      {children}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
