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

/** The unit that staff accept, cook and hand over: a full order, or one item group of a dine-in order. */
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
  /** How much later than announced the courier arrives. */
  delaySeconds: number;
}

/** An order as the platform stores it. Immutable: each change creates a new object. */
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
  /** When a payment last changed its state. */
  paidAt: Seconds;
  /** When the last part reached a final state. */
  endedAt: Seconds | null;
  eater: Eater;
  /** The fields of the API's records that never change. */
  fixed: ReturnType<typeof fixedDetails>;
  note?: string;
}
