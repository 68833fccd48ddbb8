import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { config } from '@/config';
import { getLocalisedStringFromLocaleObject } from '@/foundation/texts/localisedString';
import { Circle, G, Path, Rect, Svg } from '@/platform/drawing';
import { selectAppLocale } from '@/rdx/locales/slice';
import {
  closeIncidentDialogAction,
  closeRecoveryDialogAction,
  type PlatformDialogContent,
  selectIncidentDialogContent,
  selectIsIncidentDialogShown,
  selectIsIncidentOngoing,
  selectIsRecoveryDialogShown,
  selectRecoveryDialogContent,
} from '@/rdx/platformStatus/slice';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Text } from '@/uikit/Text/Text';

const GreenCheck = () => (
  <Svg viewBox="0 0 160 160" width="60%" height={160} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Circle cx={80} cy={80} r={76} fill="#E0FFF0" />
    <Circle cx={80} cy={80} r={56} fill="#1D965C" />
    <Path d="M54 82l18 18 36-38" stroke="#FFFFFF" strokeWidth={13} />
  </Svg>
);

const PulledPlug = () => (
  <Svg viewBox="0 0 300 200" width="100%" height={200} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Circle cx={150} cy={100} r={86} fill="#FEE7E9" />
    <Path d="M0 132h52a12 12 0 0 0 12-12v-8a12 12 0 0 1 12-12h8" stroke="#2F313F" strokeWidth={8} />
    <Path d="M300 132h-52a12 12 0 0 1-12-12v-8a12 12 0 0 0-12-12h-8" stroke="#2F313F" strokeWidth={8} />
    <Rect x={84} y={66} width={52} height={68} rx={14} fill="#C91D2B" />
    <Rect x={164} y={66} width={52} height={68} rx={14} fill="#EB4755" />
    <Path d="M136 86h14M136 114h14" stroke="#2F313F" strokeWidth={8} />
    <G stroke="#FF8800" strokeWidth={6}>
      <Path d="M150 54V36M132 58l-10-14M168 58l10-14" />
      <Path d="M150 146v18M132 142l-10 14M168 142l10 14" />
    </G>
  </Svg>
);

interface Props {
  isVisible: boolean;
  content: PlatformDialogContent | null;
  picture: ReactNode;
  onConfirm(): void;
  ids: { modal: string; confirmBtn: string };
}

/** A dialog about the platform's health, with the texts that the platform sends. */
const IncidentDialog = ({ isVisible, content, picture, onConfirm, ids }: Props) => {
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
      testID={ids.modal}
      renderTitle={() => (
        <View style={styles.head}>
          {picture}
          <Text type="HeadingXS" style={styles.text}>
            {inAppLocale(content?.title)}
          </Text>
        </View>
      )}
      primaryButtonProps={{ children: inAppLocale(content?.buttonLabel), testID: ids.confirmBtn, onPress: onConfirm }}
    >
      <Text type="BodyMRegular" style={[styles.text, styles.body]}>
        {inAppLocale(content?.body)}
      </Text>
    </CommonModal>
  );
};

/** Says that the platform has a problem. */
export const IncidentOngoingModal = () => {
  const dispatch = useDispatch();
  const isOngoing = useSelector(selectIsIncidentOngoing);
  const isShown = useSelector(selectIsIncidentDialogShown);
  return (
    <IncidentDialog
      isVisible={isOngoing && isShown}
      content={useSelector(selectIncidentDialogContent)}
      picture={<PulledPlug />}
      onConfirm={() => dispatch(closeIncidentDialogAction())}
      ids={$tid.components.IncidentOngoingModal}
    />
  );
};

/** Says that the platform's problem is over. */
export const IncidentRecoveryModal = () => {
  const dispatch = useDispatch();
  const isOngoing = useSelector(selectIsIncidentOngoing);
  const isShown = useSelector(selectIsRecoveryDialogShown);
  return (
    <IncidentDialog
      isVisible={!isOngoing && isShown}
      content={useSelector(selectRecoveryDialogContent)}
      picture={<GreenCheck />}
      onConfirm={() => dispatch(closeRecoveryDialogAction())}
      ids={$tid.components.IncidentRecoveryModal}
    />
  );
};

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 16 },
  text: { textAlign: 'center' },
  body: { marginTop: 8 },
});
