/*
 * Checks where the box places its icon, and the colours of its `main` type. The first test fires
 * layout events with chosen heights and reads the style that results. The second renders the same
 * box under a provider for each colour scheme.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { PixelRatio, StyleSheet } from 'react-native';
import { UIKitProviderRootContext } from '@/uikit/UIKitProvider/UIKitProvider';
import { Colors } from '../tokens/Colors';
import { iconGlyphs } from '../tokens/iconGlyphs';
import { InfoBox } from './InfoBox';

const icon = (name: keyof typeof iconGlyphs) =>
  screen.getByText(String.fromCodePoint(iconGlyphs[name]), { includeHiddenElements: true });

describe('InfoBox', () => {
  it('moves its icon to the top beside three lines, and back to the middle beside two', () => {
    // The empty icon name must give way to the type's own icon, `alert`.
    render(<InfoBox type="warning" iconName="" message="Late" />);
    expect(icon('alert')).toBeTruthy();
    const place = () => StyleSheet.flatten(screen.root.find(({ props }) => props['aria-hidden']).props.style).alignSelf;
    const layOut = (lines: number) => {
      // At font scale 1, three lines report a height of 60 and two report 40, which lie on either
      // side of the box's limit of 2.5 line heights.
      const layout = { width: 200, height: lines * 20 * PixelRatio.getFontScale() };
      fireEvent(screen.getByText('Late'), 'layout', { nativeEvent: { layout } });
    };
    expect(place()).toBeUndefined();
    layOut(3);
    expect(place()).toBe('flex-start');
    layOut(2);
    expect(place()).toBeUndefined();
  });

  it.each([
    ['light', Colors.content.primary],
    ['dark', Colors.content.warningPrimary],
  ] as const)('colours an incident for the %s scheme', (scheme, color) => {
    render(
      <UIKitProviderRootContext
        value={{ currentColorScheme: scheme, userPreferredColorScheme: scheme, isAndroidDarkModeEnabled: true }}
      >
        <InfoBox type="main" message="Late" />
      </UIKitProviderRootContext>,
    );
    expect(screen.getByText('Late')).toHaveStyle({ color });
    expect(icon('info')).toHaveStyle({ color });
  });
});
