import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { AnimatedImage } from '@/uikit/AnimatedImage/AnimatedImage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import type { OrderAlertLook } from './orderAlertLooks';

/** Of the window's shorter side. */
const PICTURE_SHARE = 0.6;

/** A moving picture and a few words, to be understood from across the kitchen. */
export const OrderAlertAnnouncement = ({ testID, animation, titleIntlId }: OrderAlertLook) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const { width, height } = useWindowDimensions();
  const side = PICTURE_SHARE * Math.min(width, height);
  return (
    <>
      <View style={{ width: side, height: side }}>
        <AnimatedImage source={animation} lottieViewStyle={styles.picture} />
      </View>
      <Text
        intlId={titleIntlId}
        testID={getExtendedTestID(testID, 'title')}
        color={Colors.static.content.keyLight}
        style={[styles.title, isLandscape ? styles.titleInLandscape : styles.titleInPortrait]}
      />
    </>
  );
};

const styles = StyleSheet.create({
  picture: { height: '100%' },
  title: { textAlign: 'center', paddingHorizontal: 12, fontFamily: FontTypes.HeadingXL.fontFamily },
  titleInLandscape: { fontSize: 96, lineHeight: 112 },
  titleInPortrait: { fontSize: 48, lineHeight: 60 },
});
