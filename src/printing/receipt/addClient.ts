import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { getTableFromTableInfo } from '@/orderEngine/tables';
import { guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';
import type { PrinterOperationBuilder } from '../PrinterOperationBuilder';

const addAddress = (builder: PrinterOperationBuilder, { address, phone_number, postal_code }: OrderInfo['eater']) => {
  if (!address) return;
  const lines = [phone_number.text, address.address, address.address2, postal_code?.text, address.note];
  for (const text of lines) if (text) builder.addCenteredText({ text });
};

const getName = (
  { eater, dine_in_table_info: table }: OrderInfo,
  isDineIn: boolean,
  intl?: MessageFormatter | null,
) => {
  if (!isDineIn || !table) return eater.partial_name.text;
  return intl ? getTableFromTableInfo(table, intl) : (table.table_name ?? '');
};

/** Whom the order is for: the table of a dine-in order, else the client, with the address when our driver brings it. */
export const addClient = (builder: PrinterOperationBuilder, order: OrderInfo, intl?: MessageFormatter | null) => {
  const { eater } = order;
  const isDineIn = guardIsDineInOrder(order);
  if (!isDineIn && !eater.partial_name.text) return;

  const name = getName(order, isDineIn, intl);
  if (name) builder.addCenteredText({ text: name, bold: true });
  if (eater.vat_code?.text) {
    const label = intl?.formatMessage({ id: $tk.receipt.vat_code }) ?? '';
    builder.addCenteredText({ text: `${label}: ${eater.vat_code.text}` });
  }
  if (!isDineIn) addAddress(builder, eater);
};
