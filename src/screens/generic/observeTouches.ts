/** Tells of every touch and click that starts in a view, even on a disabled control, and leaves it to its target. */
export const observeTouches = (onTouch: () => void) => ({
  onStartShouldSetResponderCapture: () => {
    onTouch();
    return false;
  },
});
