import { startStore } from '@/rdx/testing/startStore';
import { launchActiveOrderSupportWebview } from './actions';
import { webappGatewayEpics } from './effects';
import { selectIsWebappVisible } from './selectors';

test('a call for support opens its page, which never keeps an order alert from leading away', () => {
  const { dispatch, actions, getState } = startStore(webappGatewayEpics);
  dispatch(launchActiveOrderSupportWebview({ providerId: 42, orderId: '500' }));
  expect(actions).toContainEqual(
    expect.objectContaining({ payload: expect.objectContaining({ appRoute: 'AuthCustomerSupport' }) }),
  );
  expect(selectIsWebappVisible(getState())).toBe(false);
});
