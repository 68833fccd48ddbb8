import { useEffect, useRef, useState } from 'react';
import type { FlatList, ViewabilityConfig, ViewToken } from 'react-native';

interface Options<Item> {
  data: readonly Item[];
  isTarget(item: Item): boolean;
  /** How long the list settles before it moves. */
  scrollDelay: number;
}

const viewabilityConfig: ViewabilityConfig = { itemVisiblePercentThreshold: 100 };

/** Lets a list that is about to come back scroll to one of its items, unless that shows anyway. */
export const useFlatListScrollHandle = <Item>({ data, isTarget, scrollDelay }: Options<Item>) => {
  const ref = useRef<FlatList<Item>>(null);
  const isDue = useRef(false);
  const visibleItems = useRef<ViewToken<Item>[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A list allows no other handler later on.
  const [onViewableItemsChanged] = useState(() => ({ viewableItems }: { viewableItems: ViewToken<Item>[] }) => {
    visibleItems.current = viewableItems;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  const scroll = () => {
    const index = data.findIndex(isTarget);
    if (index < 0 || visibleItems.current.some((visible) => visible.index === index)) return;
    ref.current?.scrollToIndex({ index, viewPosition: 0.5 });
  };
  const onLayout = () => {
    if (!isDue.current) return;
    isDue.current = false;
    timer.current = setTimeout(scroll, scrollDelay);
  };
  return {
    ref,
    triggerScroll: () => {
      isDue.current = true;
    },
    flatListProps: { onLayout, viewabilityConfig, onViewableItemsChanged },
  };
};
