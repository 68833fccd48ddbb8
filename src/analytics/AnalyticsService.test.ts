/*
 * Checks what becomes of a report between its caller and the store. A processor asks the service
 * for the store, lets a small adapter build the records and passes them on to the queue. The first
 * test compares the queue actions that the store recorded, and the second leaves out `init` to see
 * where the error goes.
 */
import { flagsService } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { requestEnqueueEventsAction } from '@/rdx/analytics/actions';
import { analyticsEpics } from '@/rdx/analytics/effects';
import { startStore } from '@/rdx/testing/startStore';
import { AnalyticsService } from './AnalyticsService';
import { createAppAnalyticsEventProcessor } from './createAppAnalyticsEventProcessor';

const eventType = 'row_tapped';
const record = (row: number) => ({ type: eventType, row });

/** Rows 1 to `rows`, each with a record of its own. */
const createProcessor = (service: AnalyticsService) =>
  createAppAnalyticsEventProcessor(
    { getAppStore: () => service.getAppStore(), enqueueEvents: (events) => service.enqueueEvents(events) },
    (_, { rows }: { rows: number }) => ({
      eventType,
      results: rows === 1 ? record(1) : Array.from({ length: rows }, (_row, index) => record(index + 1)),
    }),
  );

// A single record comes from the adapter bare and two come as a list, yet both must arrive as a
// list in one action. No records must mean no action, not an action with an empty list.
test.each([
  [1, [requestEnqueueEventsAction({ eventType, events: [record(1)] })]],
  [2, [requestEnqueueEventsAction({ eventType, events: [record(1), record(2)] })]],
  [0, []],
])('a report with %i records asks for one place in the queue, or for none', (rows, expected) => {
  const service = new AnalyticsService();
  const store = startStore(analyticsEpics);
  service.init({ appStore: store, flagsService });
  createProcessor(service)({ rows });
  expect(store.actions.filter(requestEnqueueEventsAction.match)).toEqual(expected);
});

test('a report that cannot be made is logged, and its caller goes on', () => {
  // Also keeps the expected error out of the test output.
  const log = jest.spyOn(logger, 'error').mockReturnValue();
  createProcessor(new AnalyticsService())({ rows: 1 });
  expect(log).toHaveBeenCalledWith('Failed to process analytics event', {
    err: expect.objectContaining({ message: expect.stringContaining('Must initialize') }),
    event: { rows: 1 },
  });
});
