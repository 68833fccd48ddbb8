import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { runtimePermissions } from '@/platform/permissions';
import { closePermissionsReminderAction } from '@/rdx/app/actions';
import { selectIsPermissionsReminderAllowed } from '@/rdx/app/selectors';
import { useIsTablet } from '@/rdx/orientation/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { IconButton } from '@/screens/generic/IconButton';
import { PortraitNavFC } from '@/screens/generic/PortraitNavFC';
import { CommonModal } from '@/screens/modals/CommonModal';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { PermissionsList } from '@/screens/permissions/PermissionsList';
import { Button } from '@/uikit/Button/Button';
import { Colors } from '@/uikit/tokens/Colors';
import { FullScreenModal } from './FullScreenModal';

const texts = $tk.screens.AppPermissions;

/** Whether the app lacks a permission, as of the last check. */
const useCheck = () => {
  const { permissionsService } = useAppServices();
  const [isSomeRequired, setIsSomeRequired] = useState(false);
  const check = useCallback(async () => {
    await permissionsService.checkAll();
    setIsSomeRequired(permissionsService.isSomePermissionRequired());
  }, [permissionsService]);
  useMount(() => void (runtimePermissions.needReminder && check()));
  return { isSomeRequired, check };
};

interface FormProps {
  isVisible: boolean;
  check(): Promise<void>;
  enableAll(): void;
  close(): void;
}

const Dialog = ({ isVisible, check, enableAll, close }: FormProps) => (
  <CommonModal
    isVisible={isVisible}
    modalType={CommonModalType.Dialog}
    titleIntlId={texts.title}
    onClose={close}
    primaryButtonProps={{ intlId: texts.enableAll, onPress: enableAll }}
  >
    <PermissionsList refreshPermissions={check} />
  </CommonModal>
);

const Page = ({ isVisible, check, enableAll, close }: FormProps) => {
  const { top } = useSafeAreaInsets();
  const CloseIcon = useCallback(
    () => <IconButton name="close" color={Colors.content.primary} label={$tk.global.actions.close} onPress={close} />,
    [close],
  );
  return (
    <FullScreenModal
      visible={isVisible}
      backgroundColor={Colors.layer.floor1}
      statusBarStyle="dark-content"
      onCancel={close}
    >
      <PortraitNavFC
        intlTitle={texts.title}
        titleTestID={$tid.navigation.title}
        leftButtonComponent={CloseIcon}
        onGoBackPress={close}
        backBtnTestID=""
        centerTitleTestID=""
        // The modal extends under the status bar.
        containerStyle={{ marginTop: top }}
      />
      <View style={styles.list}>
        <PermissionsList refreshPermissions={check} />
      </View>
      <Button type="Primary" intlId={texts.enableAll} onPress={enableAll} style={styles.button} />
    </FullScreenModal>
  );
};

/** Reminds of permissions that the app still needs, while there is no order to take care of. */
export const AppPermissionsModal = () => {
  const dispatch = useDispatch();
  const { permissionsService } = useAppServices();
  const isAllowed = useSelector(selectIsPermissionsReminderAllowed);
  const { isSomeRequired, check } = useCheck();
  const close = useCallback(() => void dispatch(closePermissionsReminderAction()), [dispatch]);
  const enableAll = async () => {
    await permissionsService.requestAll();
    await check();
  };
  const Form = useIsTablet() ? Dialog : Page;
  return <Form isVisible={isAllowed && isSomeRequired} {...{ check, enableAll, close }} />;
};

const styles = StyleSheet.create({
  list: { flex: 1, paddingHorizontal: 24 },
  button: { margin: 24 },
});
