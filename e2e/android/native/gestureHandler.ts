// react-native-gesture-handler: keeps which handlers are attached to which view. `createFinger.ts` triggers them.
import type { Spec } from 'react-native-gesture-handler/lib/typescript/specs/NativeRNGestureHandlerModule';
import type { Tablet } from './tablet';

const noop = () => {};

export const gestureHandler = ({ gestures }: Tablet) => {
  const update = (tag: number, changes: { name?: string; view?: number }) =>
    void gestures.set(tag, { ...gestures.get(tag), ...changes });
  return {
    modules: {
      RNGestureHandlerModule: {
        install: () => true,
        handleSetJSResponder: noop,
        handleClearJSResponder: noop,
        flushOperations: noop,
        createGestureHandler: (name, tag) => update(tag, { name }),
        attachGestureHandler: (tag, view) => update(tag, { view }),
        updateGestureHandler: noop,
        dropGestureHandler: (tag) => void gestures.delete(tag),
      } satisfies Spec,
    },
  };
};
