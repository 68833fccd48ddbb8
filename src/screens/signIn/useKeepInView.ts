import { useMemo, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

/**
 * Scrolls down just far enough to show what reaches `reach` into the marked view, each time that there is less room: the
 * on-screen keyboard takes half of a tablet's height.
 */
export const useKeepInView = (reach: number) => {
  const scrollView = useRef<ScrollView>(null);
  return useMemo(() => {
    let room = 0;
    let top = 0;
    const scroll = () => {
      const hiddenHeight = top + reach - room;
      if (room > 0 && hiddenHeight > 0) scrollView.current?.scrollTo({ y: hiddenHeight, animated: false });
    };
    return {
      ref: scrollView,
      onRoomLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        room = layout.height;
        scroll();
      },
      onViewLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        top = layout.y;
        scroll();
      },
    };
  }, [reach]);
};
