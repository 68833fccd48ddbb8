import courierBell from '@/assets/sounds/courier_bell.wav';
import incomingOrderJingle from '@/assets/sounds/incoming_order_jingle.wav';
import restaurantRingtoneV3 from '@/assets/sounds/restaurant_ringtone_v3.wav';
import type { AudioName } from '@/foundation/sounds/AudioName';

export const audioConfigs: Record<AudioName, { loop: boolean; asset: number }> = {
  incomingOrderRing: { loop: true, asset: incomingOrderJingle },
  incomingOrderRingV3: { loop: true, asset: restaurantRingtoneV3 },
  startPrepRing: { loop: true, asset: courierBell },
  startPrepBeep: { loop: false, asset: courierBell },
};
