import type { MessageId } from '@/foundation/keys/messageIds';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { getTabulatedString } from '../textLayout';
import type { PrinterLayoutSettings } from '../types';
import { getLargeWidth } from './getLargeWidth';

const GAP = 2;

interface TotalLine {
  intlId: MessageId;
  amount?: string;
  isLarge?: boolean;
  printerSettings: PrinterLayoutSettings;
  intl?: MessageFormatter | null;
}

/** A label and its amount at the two ends of a line. */
export const getTotalText = ({ intlId, amount = '', isLarge, printerSettings, intl }: TotalLine) => {
  const width = isLarge ? getLargeWidth(printerSettings) : printerSettings.charactersPerLine;
  return getTabulatedString('', intl?.formatMessage({ id: intlId }) ?? '', amount, width, GAP);
};
