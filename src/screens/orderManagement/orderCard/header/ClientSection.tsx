import { useIntl } from '@/foundation/translations/useIntl';
import { hasOrderEaterInfo } from '@/orderEngine/orderParts';
import { getTableFromTableInfo } from '@/orderEngine/tables';
import type { OrderInfo } from '@/rdx/order/types';
import { CardHeaderSubsection } from './CardHeaderSubsection';

interface Props {
  order: OrderInfo;
  vatPrefix?: string;
}

/** Whose order it is: a client, or a table in the restaurant. */
export const ClientSection = ({ order, vatPrefix }: Props) => {
  const intl = useIntl();
  const { eater, dine_in_table_info: tableInfo } = order;
  const common = {
    caption: { intlId: $tk.components.OrderCard.order, intlValues: { id: order.order_reference_id } },
    testID: $tid.components.OrderCard.Header.client,
  };
  if (!hasOrderEaterInfo(order)) {
    if (!tableInfo?.table_number) return null;
    return <CardHeaderSubsection {...common} body={{ text: getTableFromTableInfo(tableInfo, intl) }} />;
  }
  const vatCode = vatPrefix && eater.vat_code ? { text: `${vatPrefix}: ${eater.vat_code.text}` } : undefined;
  return <CardHeaderSubsection {...common} body={eater.partial_name} addition={vatCode} additionPlace="below" />;
};
