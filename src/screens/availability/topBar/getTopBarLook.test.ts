import { getTopBarLook, type Situation } from './getTopBarLook';

const calm: Situation = {
  hasInternet: true,
  isServerReachable: true,
  isInTransition: false,
  isAvailable: true,
  secondsLeft: 0,
  isGroupAccount: false,
  isAnimating: false,
};
const offline = { isAvailable: false };
const incident = { incidentText: 'Orders may arrive late' };

const read = (changes: Partial<Situation>) => {
  const { isShown, label, canGoOnline } = getTopBarLook({ ...calm, ...changes });
  const { intlId, intlValues, children }: Record<string, unknown> = label;
  return [intlId ?? children, intlValues, isShown && 'shown', canGoOnline && 'leads online'].filter(Boolean);
};

const texts = $tk.components.ProviderStatusTopBar;

test.each<[string, Partial<Situation>, unknown[]]>([
  ['nothing to report', {}, []],
  ['available again, while the bar disappears', { isAnimating: true }, [texts.availableLabel]],
  ['offline', offline, [texts.unavailableLabel, 'shown', 'leads online']],
  ['a pending change', { ...offline, isInTransition: true }, [texts.pendingAvailabilityStateChange, 'shown']],
  ['the platform is unreachable', { ...offline, isServerReachable: false }, [texts.serviceNotReachable, 'shown']],
  ['an incident', { ...incident, ...offline, isServerReachable: false }, ['Orders may arrive late', 'shown']],
  [
    'no internet comes before everything else',
    { ...incident, hasInternet: false },
    [$tk.components.NoInternetBanner.title, 'shown'],
  ],
  [
    'an air alert',
    { ...offline, secondsLeft: 4505 },
    [texts.airAlertCountdownLabel, { time: '75:05' }, 'shown', 'leads online'],
  ],
  ['a group account that is offline', { ...offline, isGroupAccount: true }, []],
  [
    'a group account that is still offline after an air alert, while the bar disappears',
    { ...offline, isGroupAccount: true, isAnimating: true },
    [texts.unavailableLabel],
  ],
  ['a group account with a pending change', { isInTransition: true, isGroupAccount: true }, []],
  [
    'an air alert in a group account',
    { ...offline, isGroupAccount: true, secondsLeft: 61 },
    [texts.airAlertCountdownLabel, { time: '1:01' }, 'shown'],
  ],
])('%s', (_, changes, expected) => {
  expect(read(changes)).toEqual(expected);
});
