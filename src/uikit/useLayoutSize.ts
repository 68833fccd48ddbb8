import { useCallback, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

interface LayoutSize {
  width?: number;
  height?: number;
}

/** The measured size of the view that carries the layout handler; both absent until it has been laid out. */
export function useLayoutSize(): [size: LayoutSize, onLayout: (event: LayoutChangeEvent) => void] {
  const [size, setSize] = useState<LayoutSize>({});
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout;
    setSize((stored) => (stored.width === width && stored.height === height ? stored : { width, height }));
  }, []);
  return [size, onLayout];
}
