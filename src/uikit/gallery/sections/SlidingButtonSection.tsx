/*
 * Shows the sliding button in fixed states and once live, with its callbacks written out below it.
 * The live one has buttons that reset it through its ref and switch its loading state. Both kinds
 * get a margin worked out from the window, so that they fit their specimens.
 */
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '../../Button/Button';
import { SlidingButton, type SlidingButtonProps, type SlidingButtonRef } from '../../SlidingButton/SlidingButton';
import { Text } from '../../Text/Text';
import { Colors } from '../../tokens/Colors';
import { Section, Specimen } from '../Section';

const WIDTH = 320;
const title = 'Hand over the order';
const subtitle = 'Slide to confirm';

const states: Record<string, SlidingButtonProps> = {
  resting: { title },
  'with a subtitle': { title, subtitle },
  loading: { title, isLoading: true },
  disabled: { title, subtitle, disabled: true },
  'other colours': {
    title,
    color: Colors.bg.dangerPrimary,
    cursorIconColor: Colors.bg.dangerPrimary,
    triggerPortionPointOfButton: 0.9,
  },
};

/**
 * The caller's props are spread first, so the title, subtitle, loading state and callbacks set
 * here win over them.
 */
const LiveButton = (props: SlidingButtonProps) => {
  // Null until the button is mounted, hence the optional call in the reset handler.
  const button = useRef<SlidingButtonRef>(null);
  const [isLoading, setIsLoading] = useState(false);
  const [news, setNews] = useState<string[]>([]);
  // Counts both sides of a touch separately: after a completed touch they are equal, and while a
  // finger is down the first is one ahead.
  const [touches, setTouches] = useState({ begun: 0, ended: 0 });
  // Builds on the latest list, so two reports in quick succession are both kept. Only the last
  // three stay: a fourth, "at rest", after "confirmed, at rest, confirmed" leaves "at rest,
  // confirmed, at rest".
  const addNews = (text: string) => setNews((known) => [...known, text].slice(-3));
  return (
    <>
      <SlidingButton
        {...props}
        ref={button}
        title={title}
        subtitle={subtitle}
        isLoading={isLoading}
        onGestureActivationChange={(isTouched) =>
          setTouches(({ begun, ended }) => (isTouched ? { begun: begun + 1, ended } : { begun, ended: ended + 1 }))
        }
        onGestureEnd={(isConfirmed) => addNews(isConfirmed ? 'confirmed' : 'not confirmed')}
        onFinalAnimationEnd={() => addNews('at rest')}
        testID="SlidingButton.live"
      />
      <Text type="BodySRegular">{`Touched ${touches.begun} times, let go ${touches.ended} times`}</Text>
      <Text type="BodySRegular">{`Last news: ${news.join(', ') || 'none'}`}</Text>
      <View style={styles.actions}>
        <Button type="GhostSmall" onPress={() => button.current?.reset()} testID="SlidingButton.reset">
          Reset
        </Button>
        <Button type="GhostSmall" onPress={() => setIsLoading(!isLoading)} testID="SlidingButton.load">
          {isLoading ? 'Stop loading' : 'Load'}
        </Button>
      </View>
    </>
  );
};

export const SlidingButtonSection = () => {
  // The width of the button depends on the window, not on its parent.
  const marginHorizontal = (useWindowDimensions().width - WIDTH) / 2;
  // The hook above makes the section render again when the window changes, which keeps the margin
  // right. A window of 1280 gives (1280 - 320) / 2 = 480 on each side and leaves 320 for the
  // button.
  return (
    <Section title="SlidingButton">
      {Object.entries(states).map(([name, props]) => (
        <Specimen key={name} name={name} width={WIDTH}>
          <SlidingButton {...props} marginHorizontal={marginHorizontal} />
        </Specimen>
      ))}
      <Specimen name="try it" width={WIDTH}>
        <LiveButton marginHorizontal={marginHorizontal} />
      </Specimen>
    </Section>
  );
};

const styles = StyleSheet.create({ actions: { flexDirection: 'row', justifyContent: 'space-around' } });
