/**
 * Holds the test IDs of the sliding button's animated views.
 */
export const slidingButtonTestIDs = {
  SlidingButton: {
    animatedButtonView: 'uikit.testID.SlidingButton.animatedButtonView',
    cursorAnimatedView: 'uikit.testID.SlidingButton.cursorAnimatedView',
  },
};
