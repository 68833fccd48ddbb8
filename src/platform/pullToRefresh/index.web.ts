import { createElement, type PropsWithChildren, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SpinningRing } from '../spinningRing';
import type { PullToRefresh as Contract, PullToRefreshProps } from './contract';

const PULL_DISTANCE = 80;
const RING_SIZE = 40;

type Handlers = { [Type in keyof HTMLElementEventMap]?: (event: HTMLElementEventMap[Type]) => void };

const listenTo = (list: HTMLElement, handlers: Handlers) => {
  const entries = Object.entries(handlers) as [string, EventListener][];
  for (const [type, handler] of entries) list.addEventListener(type, handler, { passive: true });
  return () => {
    for (const [type, handler] of entries) list.removeEventListener(type, handler);
  };
};

/** The list can only be pulled by touch. With the mouse wheel or Page Up, scrolling on at its top refreshes it. */
const followPulls = (list: HTMLElement, showDistance: (distance: number) => void, refresh: () => void) => {
  const isAtTop = () => list.scrollTop <= 0;
  let startY: number | undefined;
  let pulled = 0;
  let scrolledBeyondTop = 0;
  const pullTo = (distance: number) => {
    pulled = distance;
    showDistance(distance);
  };
  return listenTo(list, {
    touchstart: ({ touches }) => {
      startY = isAtTop() ? touches[0]?.clientY : undefined;
    },
    touchmove: ({ touches: [finger] }) => {
      if (startY !== undefined && finger) pullTo(isAtTop() ? Math.max(0, finger.clientY - startY) : 0);
    },
    touchend: () => {
      if (pulled >= PULL_DISTANCE) refresh();
      pullTo(0);
    },
    touchcancel: () => pullTo(0),
    wheel: ({ deltaY }) => {
      scrolledBeyondTop = isAtTop() && deltaY < 0 ? scrolledBeyondTop - deltaY : 0;
      if (scrolledBeyondTop < 3 * PULL_DISTANCE) return;
      scrolledBeyondTop = 0;
      refresh();
    },
    keydown: ({ key, repeat }) => {
      if (key === 'PageUp' && !repeat && isAtTop()) refresh();
    },
  });
};

/** React Native's `RefreshControl` does nothing in a browser. The list is passed as the child. */
export const PullToRefresh: Contract = (props: PropsWithChildren<PullToRefreshProps>) => {
  const { refreshing, enabled = true, onRefresh, children } = props;
  const frame = useRef<View & HTMLElement>(null);
  const [distance, setDistance] = useState(0);

  useEffect(() => {
    const list = frame.current?.firstElementChild;
    if (!(list instanceof HTMLElement)) return;
    // Otherwise pulling the list makes the browser reload the page.
    list.style.overscrollBehaviorY = 'contain';
    return enabled ? followPulls(list, setDistance, onRefresh) : undefined;
  }, [enabled, onRefresh]);

  const shown = refreshing ? PULL_DISTANCE : Math.min(distance, PULL_DISTANCE);
  const ring =
    shown > 0 &&
    createElement(
      View,
      { role: 'progressbar', 'aria-busy': refreshing, style: [styles.ring, { top: shown - RING_SIZE }] },
      createElement(SpinningRing, { red: 0, green: 0, blue: 0 }),
    );
  return createElement(View, { ref: frame, style: styles.frame }, children, ring);
};

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  ring: {
    position: 'absolute',
    alignSelf: 'center',
    width: RING_SIZE,
    height: RING_SIZE,
    padding: 8,
    borderRadius: RING_SIZE / 2,
    backgroundColor: 'white',
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.3)',
  },
});
