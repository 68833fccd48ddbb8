import { int, intFrom, oneOf, optional, text } from '../../../src/api/contract/schema';
import { printerStatuses } from '../../printers/Printers';
import { Refusal } from '../../Refusal';
import { action } from '../Action';

export const printerActions = {
  /** Switches a printer on or off, removes its paper, or makes it slow. Missing fields stay unchanged. */
  setPrinter: action(
    { target: text, status: optional(oneOf(...printerStatuses)), delay_ms: optional(intFrom(0)) },
    ({ target, status, delay_ms }, { printers }) => {
      const printer = printers.find(target);
      if (!printer) throw new Refusal('NOT_EXISTS');
      Object.assign(printer, { status: status ?? printer.status, delay_ms: delay_ms ?? printer.delay_ms });
    },
  ),
  readPrinters: action({}, (_request, { printers }) => printers.all),
  /** What was printed last, oldest first. */
  readPrintJobs: action({ after: optional(int) }, ({ after }, { printers }) => printers.readJobs(after)),
};
