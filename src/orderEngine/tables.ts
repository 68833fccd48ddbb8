import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';

const writeTable = (name: string | undefined, number: number | undefined, formatter: MessageFormatter) =>
  name ?? (number === undefined ? '' : formatter.formatMessage({ id: $tk.screens.DineIn.table }, { number }));

/** The table of an open order. */
export const getTableFromTableInfo = (
  { table_name, table_number }: { table_name?: string; table_number?: number },
  formatter: MessageFormatter,
) => writeTable(table_name, table_number, formatter);

/** The table of a past order. */
export const getTableFromEaterInfo = (
  { dining_table_name, dining_table_number }: { dining_table_name?: string; dining_table_number?: number },
  formatter: MessageFormatter,
) => writeTable(dining_table_name, dining_table_number, formatter);
