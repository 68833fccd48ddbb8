/** The sounds of the app, in the order in which their players are created, stopped and released. */
export const AudioName = {
  incomingOrderRing: 'incomingOrderRing',
  incomingOrderRingV3: 'incomingOrderRingV3',
  startPrepRing: 'startPrepRing',
  startPrepBeep: 'startPrepBeep',
} as const;
export type AudioName = keyof typeof AudioName;

export const audioNameKeys = Object.values(AudioName);
