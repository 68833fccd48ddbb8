import type { OrderHistoryDaySection } from '@/rdx/orderHistory/types';
import { getDayHeaderHeight } from './OrderHistoryDayHeader';
import { HISTORY_ROW_HEIGHT } from './OrderHistoryRow';

const LINE_HEIGHT = 1;

/** The heights of a section's parts as the list counts them: its header, its rows with the lines below them, its end. */
const measureSection = ({ dayTimestamp, data, index }: OrderHistoryDaySection, hideSectionGaps: boolean) => [
  dayTimestamp === undefined ? 0 : getDayHeaderHeight(!hideSectionGaps && index > 0),
  ...data.map((_, row) => HISTORY_ROW_HEIGHT + (row < data.length - 1 ? LINE_HEIGHT : 0)),
  hideSectionGaps ? LINE_HEIGHT : 0,
];

/** Where each part of the list lies, so that it can jump to any order without having drawn those before it. */
export const layOutSections = (sections: OrderHistoryDaySection[], hideSectionGaps: boolean) => {
  const lengths = sections.flatMap((section) => measureSection(section, hideSectionGaps));
  const offsets: number[] = [];
  let height = 0;
  for (const length of lengths) {
    offsets.push(height);
    height += length;
  }
  return {
    height,
    getItemLayout: (_: unknown, index: number) => ({
      index,
      length: lengths[index] ?? 0,
      offset: offsets[index] ?? height,
    }),
  };
};
