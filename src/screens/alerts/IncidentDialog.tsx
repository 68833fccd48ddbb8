import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { config } from '@/config';
import { getLocalisedStringFromLocaleObject } from '@/foundation/texts/localisedString';
import { selectAppLocale } from '@/rdx/locales/slice';
import type { PlatformDialogContent } from '@/rdx/platformStatus/slice';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Text } from '@/uikit/Text/Text';

interface Props {
  isVisible: boolean;
  content: PlatformDialogContent | null;
  picture: ReactNode;
  onConfirm(): void;
  testID: string;
  buttonTestID: string;
}

/** What the platform says about its own health, in its own words. */
export const IncidentDialog = ({ isVisible, content, picture, onConfirm, testID, buttonTestID }: Props) => {
  const locale = useSelector(selectAppLocale);
  const inAppLocale = (texts?: Record<string, string>) =>
    getLocalisedStringFromLocaleObject(texts, locale, config.defaultLocale);
  return (
    <CommonModal
      isVisible={isVisible && content !== null}
      modalType={CommonModalType.Dialog}
      desiredWidth={300}
      hideClose
      staysOnTop
      testID={testID}
      renderTitle={() => (
        <View style={styles.head}>
          {picture}
          <Text type="HeadingXS" style={styles.text}>
            {inAppLocale(content?.title)}
          </Text>
        </View>
      )}
      primaryButtonProps={{ children: inAppLocale(content?.buttonLabel), testID: buttonTestID, onPress: onConfirm }}
    >
      <Text type="BodyMRegular" style={[styles.text, styles.body]}>
        {inAppLocale(content?.body)}
      </Text>
    </CommonModal>
  );
};

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 16 },
  text: { textAlign: 'center' },
  body: { marginTop: 8 },
});
