import { type RefObject, useEffect, useRef } from 'react';
import type { SectionList } from 'react-native';
import { useSelector } from 'react-redux';
import { selectFocusedHistoricOrderId } from '@/rdx/orderHistory/selectors';
import type { OrderHistoryDaySection } from '@/rdx/orderHistory/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';

/** The list has drawn itself by then. */
const PATIENCE_MS = 500;

/** In landscape, the order that was asked for is brought to the top, once. After that the list is in the user's hand. */
export const useFocusedOrderInView = (
  list: RefObject<SectionList<number, OrderHistoryDaySection> | null>,
  sections: OrderHistoryDaySection[],
) => {
  const orderId = useSelector(selectFocusedHistoricOrderId);
  const isLandscape = useIsAppContentOrientationLandscape();
  const isDone = useRef(false);

  useEffect(() => {
    if (!isLandscape || orderId === undefined || isDone.current) return;
    const sectionIndex = sections.findIndex(({ data }) => data.includes(orderId));
    const row = sections[sectionIndex]?.data.indexOf(orderId);
    if (row === undefined) return;
    // The newest order, on which the screen opens, is at the top already.
    isDone.current = sectionIndex + row === 0;
    if (isDone.current) return;
    const timer = setTimeout(() => {
      isDone.current = true;
      // The list counts a section's header as its first item.
      list.current?.scrollToLocation({ sectionIndex, itemIndex: row + 1, viewPosition: 0, animated: false });
    }, PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [list, sections, orderId, isLandscape]);
};
