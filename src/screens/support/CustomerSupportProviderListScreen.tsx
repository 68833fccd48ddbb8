import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { selectUnreadSupportConversationCountDict } from '@/rdx/support/slice';
import { launchSupportWebview } from '@/rdx/webappGateway/slice';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';

/** Lets a group account choose the provider that needs help. */
export const CustomerSupportProviderListScreen = () => {
  const dispatch = useDispatch();
  const launchSupport = useCallback(
    ({ providerId }: { providerId: number }) => void dispatch(launchSupportWebview({ providerId })),
    [dispatch],
  );
  return (
    <ProviderListScreen
      titleIntlId={$tk.screens.ContactSupport.title}
      errorIntlId={$tk.errors.ProviderInfo.fetching}
      alertCountDict={useSelector(selectUnreadSupportConversationCountDict)}
      onNavigatePress={launchSupport}
    />
  );
};
