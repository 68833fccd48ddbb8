import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { Trigger } from '@/rdx/trigger/slice';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import type { CommonModalOrientationAwareProps } from '@/screens/modals/ModalProps';
import { Text } from '@/uikit/Text/Text';

interface Props
  extends Pick<CommonModalOrientationAwareProps, 'onClose' | 'primaryButtonProps' | 'secondaryButtonProps'> {
  trigger: Trigger;
  ids: { modal: string; description: string };
  children?: ReactNode;
}

/** Shows title and description as the platform sends them. */
export const TriggeredActionModal = ({ trigger: { details }, ids, children, ...others }: Props) => (
  <CommonModalOrientationAware
    isVisible
    isReadOnce
    hideClose
    width={300}
    title={details?.translated_title}
    testID={ids.modal}
    {...others}
  >
    <Text type="BodyMRegular" style={styles.description} testID={ids.description}>
      {details?.translated_description}
    </Text>
    {children}
  </CommonModalOrientationAware>
);

const styles = StyleSheet.create({ description: { marginTop: 8, textAlign: 'center' } });
