import { type PlatformStatus, platformStatus } from '@/api/contract/records/platform';
import { repair } from '@/api/contract/schema';
import type { RootState } from '@/rdx/allReducers';
import {
  closeIncidentDialogAction,
  platformStatusReducer,
  selectIsIncidentDialogShown,
  selectIsIncidentOngoing,
  selectIsRecoveryDialogShown,
  updatePlatformStatusAsyncAction,
} from './slice';

const { success, failure } = updatePlatformStatusAsyncAction;
const dialog = { title: { 'en-US': 'Title' }, body: { 'en-US': 'Body' }, button_label: { 'en-US': 'OK' } };

const answer = (status: string, app: PlatformStatus['app'] = {}) =>
  success(repair(platformStatus, { status, app }) as PlatformStatus);
const incident = answer('partial_outage', { incident_dialog_content: dialog });
const worse = answer('major_outage', { incident_dialog_content: dialog });
const recovery = answer('operational', { recovery_dialog_content: dialog });

test.each([
  ['an incident begins', [incident], 'incident+dialog'],
  ['the app does not know the status', [answer('maintenance', { incident_dialog_content: dialog })], 'incident+dialog'],
  ['an incident without a dialog of its own', [answer('partial_outage')], 'incident'],
  ['the dialog is closed', [incident, closeIncidentDialogAction()], 'incident'],
  [
    'a closed dialog does not return during the same incident',
    [incident, closeIncidentDialogAction(), worse],
    'incident',
  ],
  ['an incident that goes on keeps its dialog', [incident, worse], 'incident+dialog'],
  ['the incident ends while its dialog is open', [incident, recovery], 'recovery'],
  ['it ends without a recovery dialog', [incident, answer('operational')], ''],
  ['the next incident replaces the recovery dialog', [incident, recovery, incident], 'incident+dialog'],
  ['no dialog is shown during normal operation, whatever the response contains', [recovery], ''],
  ['a failed request changes nothing', [incident, failure(new Error('offline'))], 'incident+dialog'],
])('%s', (_, actions, expected) => {
  const slice = actions.reduce(platformStatusReducer, platformStatusReducer.getInitialState());
  const state = { platformStatus: slice } as RootState;
  const shown = [
    selectIsIncidentOngoing(state) && 'incident',
    selectIsIncidentDialogShown(state) && 'dialog',
    selectIsRecoveryDialogShown(state) && 'recovery',
  ];
  expect(shown.filter(Boolean).join('+')).toBe(expected);
});
