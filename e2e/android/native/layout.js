// Computes the layout with Yoga, React Native's own engine, from the props of the shadow tree. Text widths are estimates.
import {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load';

/** A window of its own, which covers the screen wherever its parent is. */
const MODAL = 'RCTModalHostView';
/** Height of the navigation buttons, which cover the bottom of the screen. */
export const NAVIGATION_BAR = 48;
const LETTER_WIDTH = 0.52;
const LINE_HEIGHT = 1.2;

const ALIGNS = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
};

/** Styles with keywords as values: Yoga's setter, and its constant for each keyword. */
const WORDS = {
  alignItems: ['setAlignItems', ALIGNS],
  alignSelf: ['setAlignSelf', ALIGNS],
  alignContent: ['setAlignContent', ALIGNS],
  flexDirection: [
    'setFlexDirection',
    {
      column: FlexDirection.Column,
      row: FlexDirection.Row,
      'row-reverse': FlexDirection.RowReverse,
      'column-reverse': FlexDirection.ColumnReverse,
    },
  ],
  flexWrap: ['setFlexWrap', { wrap: Wrap.Wrap, nowrap: Wrap.NoWrap, 'wrap-reverse': Wrap.WrapReverse }],
  position: [
    'setPositionType',
    { absolute: PositionType.Absolute, relative: PositionType.Relative, static: PositionType.Static },
  ],
  display: ['setDisplay', { none: Display.None, flex: Display.Flex, contents: Display.Contents }],
  overflow: ['setOverflow', { hidden: Overflow.Hidden, visible: Overflow.Visible, scroll: Overflow.Scroll }],
  justifyContent: [
    'setJustifyContent',
    {
      'flex-start': Justify.FlexStart,
      center: Justify.Center,
      'flex-end': Justify.FlexEnd,
      'space-between': Justify.SpaceBetween,
      'space-around': Justify.SpaceAround,
      'space-evenly': Justify.SpaceEvenly,
    },
  ],
};

/** Styles with a length or number as value. */
const LENGTHS = {
  flexGrow: 'setFlexGrow',
  flexShrink: 'setFlexShrink',
  flexBasis: 'setFlexBasis',
  flex: 'setFlex',
  width: 'setWidth',
  height: 'setHeight',
  minWidth: 'setMinWidth',
  minHeight: 'setMinHeight',
  maxWidth: 'setMaxWidth',
  maxHeight: 'setMaxHeight',
  aspectRatio: 'setAspectRatio',
};

// The general ones come first, so that the specific ones override them.
const SIDES = [
  ['', Edge.All],
  ['Horizontal', Edge.Horizontal],
  ['Vertical', Edge.Vertical],
  ['Inline', Edge.Horizontal],
  ['Block', Edge.Vertical],
  ['Start', Edge.Start],
  ['End', Edge.End],
  ['InlineStart', Edge.Start],
  ['InlineEnd', Edge.End],
  ['BlockStart', Edge.Top],
  ['BlockEnd', Edge.Bottom],
  ['Left', Edge.Left],
  ['Top', Edge.Top],
  ['Right', Edge.Right],
  ['Bottom', Edge.Bottom],
];
const INSETS = [
  ['inset', Edge.All],
  ['insetInline', Edge.Horizontal],
  ['insetBlock', Edge.Vertical],
  ['start', Edge.Start],
  ['end', Edge.End],
  ['left', Edge.Left],
  ['top', Edge.Top],
  ['right', Edge.Right],
  ['bottom', Edge.Bottom],
];
const GAPS = [
  ['gap', Gutter.All],
  ['rowGap', Gutter.Row],
  ['columnGap', Gutter.Column],
];

const applyStyle = (box, props) => {
  const set = (name, apply) => {
    const value = props[name];
    if (value !== undefined && value !== null) apply(value);
  };
  for (const [name, [setter, values]] of Object.entries(WORDS)) {
    set(name, (word) => word in values && box[setter](values[word]));
  }
  for (const [name, setter] of Object.entries(LENGTHS)) set(name, (length) => box[setter](length));
  for (const [side, edge] of SIDES) {
    set(`margin${side}`, (length) => box.setMargin(edge, length));
    set(`padding${side}`, (length) => box.setPadding(edge, length));
    set(`border${side}Width`, (length) => box.setBorder(edge, length));
  }
  for (const [name, edge] of INSETS) set(name, (length) => box.setPosition(edge, length));
  for (const [name, gutter] of GAPS) set(name, (length) => box.setGap(gutter, length));
};

const measureText = (text, props) => (width, mode) => {
  const size = props.fontSize ?? 14;
  const letterWidth = size * LETTER_WIDTH;
  const mostWidth = mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width;
  // However narrow the text is, each line has at least one letter.
  const lettersInLine = Math.max(1, Math.floor(mostWidth / letterWidth));
  const paragraphs = text.split('\n').map((paragraph) => paragraph.length);
  const lines = paragraphs.reduce((sum, letters) => sum + Math.max(1, Math.ceil(letters / lettersInLine)), 0);
  const height = Math.min(lines, props.numberOfLines || lines) * (props.lineHeight ?? size * LINE_HEIGHT);
  return { width: Math.min(Math.max(...paragraphs) * letterWidth, mostWidth), height };
};

const measureInput = (props) => (width) => ({
  width: Number.isFinite(width) ? width : 100,
  height: props.lineHeight ?? 24,
});

export const createLayout = async ({ device, textOf }) => {
  const { Config, Node } = await loadYoga();
  const config = Config.create();
  config.setPointScaleFactor(device.scale);
  // As in YogaLayoutableShadowNode.cpp.
  config.setErrata(Errata.All);
  const rects = new Map();

  /** Pads a safe area by the part that the navigation buttons covered in the last layout (SafeAreaUtils.kt). */
  const padSafeArea = (box, { tag, props }) => {
    const { y = 0, height = 0 } = rects.get(tag) ?? {};
    const covered = Math.min(y + height - device.height, 0) + NAVIGATION_BAR;
    const own = props.paddingBottom ?? props.paddingVertical ?? props.padding ?? 0;
    if (props.edges.bottom !== 'off') box.setPadding(Edge.Bottom, own + Math.max(covered, 0));
  };

  const build = (node) => {
    const { viewName, props } = node;
    const box = Node.create(config);
    applyStyle(box, props);
    if (/ScrollView$/.test(viewName)) box.setOverflow(Overflow.Scroll);
    if (viewName === 'RNCSafeAreaView') padSafeArea(box, node);
    if (viewName === MODAL) {
      box.setPositionType(PositionType.Absolute);
      box.setWidth(device.width);
      box.setHeight(device.height);
    }
    const measure = { RCTText: () => measureText(textOf(node), props), AndroidTextInput: () => measureInput(props) };
    if (viewName in measure) {
      box.setMeasureFunc(measure[viewName]());
      return { box, node, children: [] };
    }
    const children = node.children.filter((child) => child.viewName !== 'RCTRawText').map(build);
    children.forEach((child, index) => {
      box.insertChild(child.box, index);
    });
    return { box, node, children };
  };
  const read = ({ box, node, children }, parentX, parentY) => {
    const { left, top, width, height } = box.getComputedLayout();
    const [x, y] = node.viewName === MODAL ? [0, 0] : [parentX + left, parentY + top];
    rects.set(node.tag, { left, top, width, height, x, y });
    for (const child of children) read(child, x, y);
  };

  return {
    compute(screen, isFirst = true) {
      const root = Node.create(config);
      root.setWidth(device.width);
      root.setHeight(device.height);
      const built = screen.map(build);
      built.forEach(({ box }, index) => {
        root.insertChild(box, index);
      });
      root.calculateLayout(device.width, device.height, Direction.LTR);
      rects.clear();
      for (const one of built) read(one, 0, 0);
      root.freeRecursive();
      // Only now is it known how much of a new safe area is covered.
      if (isFirst) this.compute(screen, false);
    },
    rectOf: (tag) => rects.get(tag),
  };
};
