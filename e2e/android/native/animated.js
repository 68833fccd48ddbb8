import { events } from './reactNative.js';

// The native driver of Animated. Views don't move, but each animation ends after its duration.
const noop = () => {};
const FRAME_MS = 16;
const SPRING_MS = 300;

export const animated = ({ setTimer, clearTimer, run, later }) => {
  const running = new Map();
  return {
    modules: {
      NativeAnimatedModule: {
        startAnimatingNode(id, _node, { iterations, type, frames = [], toValue }, end) {
          if (iterations === -1) return;
          const finish = () => {
            running.delete(id);
            run(() => end({ finished: true, value: toValue }));
          };
          const ms = type === 'frames' ? frames.length * FRAME_MS : SPRING_MS;
          running.set(id, { end, timer: setTimer(finish, ms, false) });
        },
        stopAnimation(id) {
          const animation = running.get(id);
          if (!animation) return;
          running.delete(id);
          clearTimer(animation.timer);
          later(() => animation.end({ finished: false }));
        },
        getValue: (_tag, answer) => later(() => answer(0)),
        // Undefined, so that React Native calls each operation by itself.
        queueAndExecuteBatchedOperations: undefined,
        startOperationBatch: noop,
        finishOperationBatch: noop,
        createAnimatedNode: noop,
        updateAnimatedNodeConfig: noop,
        startListeningToAnimatedNodeValue: noop,
        stopListeningToAnimatedNodeValue: noop,
        connectAnimatedNodes: noop,
        disconnectAnimatedNodes: noop,
        setAnimatedNodeValue: noop,
        setAnimatedNodeOffset: noop,
        flattenAnimatedNodeOffset: noop,
        extractAnimatedNodeOffset: noop,
        connectAnimatedNodeToView: noop,
        connectAnimatedNodeToShadowNodeFamily: noop,
        disconnectAnimatedNodeFromView: noop,
        restoreDefaultValues: noop,
        dropAnimatedNode: noop,
        addAnimatedEventToView: noop,
        removeAnimatedEventFromView: noop,
        ...events,
      },
    },
  };
};
