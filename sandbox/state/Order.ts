import type {
  CourierOrderState,
  DeliveryDispatchType,
  DeliveryType,
  ExtendedProviderOrderState,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Eater, OrderItem, PaymentInfo } from '../../src/api/contract/records/order';
import type { fixedDetails } from '../content/orderDetails';

/** All times are Unix seconds. */
type Seconds = number;

/** What staff accept, cook and hand over in one go: a whole order, or one item group of a dine-in order. */
export interface OrderPart {
  itemGroupId?: number;
  items: OrderItem[];
  state: ExtendedProviderOrderState;
  since: Seconds;
  acceptedAt: Seconds | null;
  /** The cooking time agreed on acceptance. */
  cookingSeconds: number | null;
  startedAt: Seconds | null;
  finishedAt: Seconds | null;
}

export interface Courier {
  id: number;
  name: string;
  phone: string;
  state: CourierOrderState;
  since: Seconds;
  /** By how much this one comes later than told. */
  delaySeconds: number;
}

/** An order as the platform keeps it. It is never changed in place: each step makes a new one. */
export interface Order {
  id: number;
  providerId: number;
  version: number;
  deliveryType: DeliveryType;
  dispatchType: DeliveryDispatchType;
  createdAt: Seconds;
  /** The cooking time that the platform proposes. */
  suggestedSeconds: number;
  /** Scheduled orders: when the food has to be ready. */
  agreedAt: Seconds | null;
  parts: [OrderPart, ...OrderPart[]];
  courier: Courier | null;
  /** When the operator took the last courier away; 0 if never. */
  courierLostAt: Seconds;
  payments: PaymentInfo[];
  /** When a payment changed its state last. */
  paidAt: Seconds;
  /** When the last part reached a final state. */
  endedAt: Seconds | null;
  eater: Eater;
  /** What never changes, as it goes into the records. */
  fixed: ReturnType<typeof fixedDetails>;
  note?: string;
}
