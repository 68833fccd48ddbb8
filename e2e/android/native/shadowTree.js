// The shadow tree (UIManagerBinding.cpp): React creates it, the layout measures it, and events are sent to its nodes.
const noop = () => {};
const DEFAULT_PRIORITY = 32;
const NOWHERE = { x: 0, y: 0, left: 0, top: 0, width: 0, height: 0 };

const clone = (node, props, children) => {
  const merged = { ...node.props, ...props };
  for (const name of Object.keys(merged)) if (merged[name] === null) delete merged[name];
  return { ...node, props: merged, children };
};

const find = (nodes, test) => {
  for (const node of nodes) {
    const found = test(node) ? node : find(node.children, test);
    if (found) return found;
  }
  return undefined;
};

export const installShadowTree = (tablet) => {
  const { fault, now } = tablet;
  let screen = [];
  let sendToReact;
  let priority = DEFAULT_PRIORITY;
  const rectOf = (node) => tablet.layout.rectOf(node.tag) ?? NOWHERE;
  tablet.rectOf = rectOf;
  tablet.getScreen = () => screen;
  tablet.findNode = (test) => find(screen, test);
  tablet.textOf = (node) =>
    node.viewName === 'RCTRawText' ? String(node.props.text ?? '') : node.children.map(tablet.textOf).join('');
  tablet.sendEvent = (node, type, payload, level = DEFAULT_PRIORITY) => {
    priority = level;
    sendToReact(node.handle, type, { target: node.tag, timeStamp: now(), ...payload });
    priority = DEFAULT_PRIORITY;
  };

  const reported = new Map();
  const reportLayout = (node) => {
    const { left, top, width, height } = rectOf(node);
    const place = [left, top, width, height].join();
    if (node.props.onLayout && reported.get(node.tag) !== place) {
      reported.set(node.tag, place);
      tablet.sendEvent(node, 'topLayout', { layout: { x: left, y: top, width, height } });
    }
    node.children.forEach(reportLayout);
  };

  /** Sends the events of newly mounted views, and reports views that wouldn't work on Android. */
  const mounted = new Set();
  const reportMount = (node, hasGestures, isInText) => {
    // A modal is a separate window, so its gestures need their own root view.
    const gestures =
      node.viewName === 'RNGestureHandlerRootView' || (hasGestures && node.viewName !== 'RCTModalHostView');
    if (!mounted.has(node.tag)) {
      mounted.add(node.tag);
      tablet.onMount[node.viewName]?.(node);
      if (node.viewName === 'RNGestureHandlerButton' && !gestures) fault(`a dead button: ${node.props.testID}`);
      if (node.viewName === 'RCTRawText' && !isInText) fault(`text outside of a text: ${node.props.text}`);
      if (node.viewName === 'LottieAnimationView' && rectOf(node).height === 0) fault('an animation without a height');
    }
    for (const child of node.children) reportMount(child, gestures, isInText || /Text$/.test(node.viewName));
  };

  // JavaScript gets opaque references to the nodes, as from the real native code.
  const nodes = new WeakMap();
  const wrap = (node) => {
    const reference = {};
    nodes.set(reference, node);
    return reference;
  };
  const open = (reference) => nodes.get(reference);
  const findCurrent = (reference) => tablet.findNode(({ tag }) => tag === open(reference).tag);
  const measure = (reference) => rectOf(open(reference));

  const manager = {
    createNode: (tag, viewName, _rootTag, props, handle) =>
      wrap({ tag, viewName, props: props ?? {}, handle, children: [] }),
    cloneNodeWithNewChildren: (node, children = []) => wrap(clone(open(node), {}, children.map(open))),
    cloneNodeWithNewProps: (node, props) => wrap(clone(open(node), props, open(node).children)),
    cloneNodeWithNewChildrenAndProps: (node, ...rest) =>
      wrap(clone(open(node), rest.at(-1), rest.length > 1 ? rest[0].map(open) : [])),
    appendChild: (parent, child) => void open(parent).children.push(open(child)),
    createChildSet: () => [],
    appendChildToSet: (set, child) => void set.push(child),
    completeRoot(_rootTag, set) {
      screen = set.map(open);
      tablet.later(() => {
        tablet.layout.compute(screen);
        for (const node of screen) reportMount(node, false, false);
        screen.forEach(reportLayout);
      });
    },
    registerEventHandler(handler) {
      sendToReact = handler;
    },
    getRelativeLayoutMetrics: measure,
    dispatchCommand: noop,
    setNativeProps: (node, props) => void Object.assign(findCurrent(node)?.props ?? {}, props),
    measure(node, answer) {
      const { left, top, width, height, x, y } = measure(node);
      answer(left, top, width, height, x, y);
    },
    measureInWindow(node, answer) {
      const { x, y, width, height } = measure(node);
      answer(x, y, width, height);
    },
    measureLayout(node, relative, _fail, answer) {
      const [own, other] = [measure(node), measure(relative)];
      answer(own.x - other.x, own.y - other.y, own.width, own.height);
    },
    getBoundingClientRect(node) {
      const { x, y, width, height } = measure(node);
      return [x, y, width, height];
    },
    compareDocumentPosition: () => 0,
    setIsJSResponder: noop,
    sendAccessibilityEvent: noop,
    configureNextLayoutAnimation: noop,
    findShadowNodeByTag_DEPRECATED(tag) {
      const found = tablet.findNode((node) => node.tag === tag);
      return found && wrap(found);
    },
    unstable_getCurrentEventPriority: () => priority,
    unstable_DefaultEventPriority: DEFAULT_PRIORITY,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
  };
  globalThis.nativeFabricUIManager = manager;

  /** The functions behind the refs of components, for the same tree (NativeDOM.cpp). */
  tablet.dom = {
    compareDocumentPosition: () => 0,
    getChildNodes: (node) => (findCurrent(node)?.children ?? []).map(({ handle }) => handle),
    getParentNode: () => null,
    isConnected: (node) => Boolean(findCurrent(node)),
    getBorderWidth: () => [0, 0, 0, 0],
    getBoundingClientRect: manager.getBoundingClientRect,
    getInnerSize: (node) => [measure(node).width, measure(node).height],
    getScrollPosition: () => [0, 0],
    getScrollSize: (node) => [measure(node).width, measure(node).height],
    getTagName: (node) => `RN:${open(node).viewName}`,
    getTextContent: (node) => tablet.textOf(findCurrent(node) ?? open(node)),
    getOffset: () => [null, 0, 0],
    linkRootNode: () => ({}),
    measure: manager.measure,
    measureInWindow: manager.measureInWindow,
    measureLayout: manager.measureLayout,
    setNativeProps: manager.setNativeProps,
    hasPointerCapture: () => false,
    releasePointerCapture: noop,
    setPointerCapture: noop,
  };
};
