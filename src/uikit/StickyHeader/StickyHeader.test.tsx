import { render, screen } from '@testing-library/react-native';
import { StatusBar } from 'react-native';
import { makeMutable } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Colors } from '../tokens/Colors';
import { StickyHeader, type StickyHeaderProps } from './StickyHeader';
import { getTitleMargins } from './StickyHeaderTitle';

jest.useFakeTimers();

const scrollY = makeMutable(0);
const draw = (props: Partial<StickyHeaderProps>) => (
  <SafeAreaInsetsContext value={{ top: 24, right: 0, bottom: 0, left: 0 }}>
    <StickyHeader scrollY={scrollY} {...props} />
  </SafeAreaInsetsContext>
);
const statusBar = () =>
  screen.UNSAFE_queryAllByType(StatusBar).map(({ props }) => [props.barStyle, props.backgroundColor]);

it('sets the device’s status bar, but not while it is hidden', () => {
  render(draw({ statusBarStyle: 'light-content' }));
  expect(statusBar()).toEqual([['light-content', Colors.black]]);
  screen.rerender(draw({ statusBarStyle: 'dark-content' }));
  expect(statusBar()).toEqual([['dark-content', Colors.static.bg.keyLight]]);
  screen.rerender(draw({ statusBarStyle: 'dark-content', hidden: true }));
  expect(statusBar()).toEqual([]);
});

it.each([
  ['one button at each side', {}, 66, 66],
  ['floating buttons', { hasFloatingIcons: true }, 62, 62],
  ['two buttons at one side', { numberOfIconsRight: 2 }, 118, 118],
  ['no buttons', { numberOfIconsLeft: 0, numberOfIconsRight: 0 }, 14, 14],
  ['a margin of its own', { paddingHorizontal: 30 }, 30, 30],
  ['no button before a title at the left', { align: 'left', numberOfIconsLeft: 0 }, 24, 66],
] as const)('a title leaves room for %s', (_, place, marginLeft, marginRight) => {
  expect(getTitleMargins(place)).toEqual({ marginLeft, marginRight });
});
