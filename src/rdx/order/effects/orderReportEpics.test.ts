import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { logOrderETA } from './orderReportEpics';

test.each([
  [10, 14, 0, { diffMinutes: 4, diffPercentage: '25%-50%', delayInfo: 'not_delayed' }],
  [8, 10, 300, { diffMinutes: 2, diffPercentage: '0%-25%', delayInfo: 'delayed' }],
  [20, 35, -60, { diffMinutes: 15, diffPercentage: '50%-75%', delayInfo: 'early' }],
  [10, 31, undefined, { diffMinutes: 21, diffPercentage: '>100%', delaySeconds: 0 }],
  [0, 10, 0, undefined],
])('%d minutes became %d, with a delay of %s seconds', (before, after, delayDiff, expected) => {
  const appLog = new AppLogService();
  const orderETA = jest.spyOn(appLog, 'orderETA').mockResolvedValue();
  logOrderETA('500', { etaMinutes: before, state: null, delayDiff }, { etaMinutes: after, state: 'preparing' }, appLog);
  expect(orderETA.mock.calls).toEqual(expected ? [['500', expect.objectContaining(expected)]] : []);
});
