import type { PropsWithChildren } from 'react';
import { touchables } from '@/platform/touchables';
import { useModalRef } from '@/screens/modals/useModalRef';
import { SingleProviderSetStatusModal } from '../statusDialog/SingleProviderSetStatusModal';

interface Props extends PropsWithChildren {
  isDisabled: boolean;
}

/** Makes what it holds lead to the status dialog. */
export const AvailabilityStatusTouchable = ({ isDisabled, children }: Props) => {
  const statusDialog = useModalRef();
  return (
    <>
      <touchables.dimming role={isDisabled ? undefined : 'button'} disabled={isDisabled} onPress={statusDialog.open}>
        {children}
      </touchables.dimming>
      <SingleProviderSetStatusModal modalRef={statusDialog} />
    </>
  );
};
