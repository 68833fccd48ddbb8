import { useCallback, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

interface LayoutSize {
  width?: number;
  height?: number;
}

/** Measures the view that gets the returned layout handler. Width and height are undefined until its first layout. */
export function useLayoutSize(): [size: LayoutSize, onLayout: (event: LayoutChangeEvent) => void] {
  const [size, setSize] = useState<LayoutSize>({});
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout;
    setSize((stored) => (stored.width === width && stored.height === height ? stored : { width, height }));
  }, []);
  return [size, onLayout];
}
