import { useEffect, useRef, useState } from 'react';
import { Keyboard, type KeyboardEvent, ScrollView, type ScrollViewProps, TextInput } from 'react-native';

interface Props extends ScrollViewProps {
  /** Room between the text field in use and the keyboard. */
  extraScrollHeight?: number;
}

/** Scrolls the text field in use out of the on-screen keyboard's way. */
export const KeyboardAwareScrollView = ({ extraScrollHeight = 0, contentContainerStyle, ...props }: Props) => {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  const [coveredHeight, setCoveredHeight] = useState(0);

  useEffect(() => {
    const makeRoom = ({ endCoordinates: { screenY } }: KeyboardEvent) => {
      scrollView.current?.getNativeScrollRef()?.measureInWindow((_x, y, _width, height) => {
        setCoveredHeight(Math.max(0, y + height - screenY));
      });
      TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
        const hiddenHeight = y + height + extraScrollHeight - screenY;
        if (hiddenHeight > 0) scrollView.current?.scrollTo({ y: offset.current + hiddenHeight });
      });
    };
    const listeners = [
      Keyboard.addListener('keyboardDidShow', makeRoom),
      Keyboard.addListener('keyboardDidHide', () => setCoveredHeight(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [extraScrollHeight]);

  return (
    <ScrollView
      ref={scrollView}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
      contentContainerStyle={[
        contentContainerStyle,
        coveredHeight > 0 && { paddingBottom: coveredHeight + extraScrollHeight },
      ]}
      {...props}
    />
  );
};
