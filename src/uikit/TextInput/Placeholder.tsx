/*
 * Draws the placeholder of a framed field as a text layer over the input. Focus, text and
 * placeholder type together select the normal or the shrunk style, and `AnimationInjector` gets
 * that choice along with both styles from the layout.
 */
import { StyleSheet, View } from 'react-native';
import { AnimationInjector } from '../AnimationInjector/AnimationInjector';
import { Text } from '../Text/Text';
import { FontTypes } from '../tokens/FontTypes';
import { getPlaceholderState, type PlaceholderTypeName } from './PlaceholderStates';
import { DefaultPlaceholderColors } from './TextInputStates';
import type { FieldView } from './useFieldView';

interface PlaceholderProps {
  view: FieldView;
  placeholderType: PlaceholderTypeName;
  children: string;
}

/** Lies over the field and lets touches through. The field is announced by this text: it is not read out twice. */
export const Placeholder = ({ view, placeholderType, children }: PlaceholderProps) => (
  <View style={styles.layer} aria-hidden>
    <AnimationInjector
      animationState={getPlaceholderState({ ...view, placeholderType })}
      animationStyles={view.layout.placeholder}
    >
      <Text
        {...view.scaling}
        animated
        ellipsizeMode="tail"
        color={DefaultPlaceholderColors[view.state]}
        style={styles.text}
      >
        {children}
      </Text>
    </AnimationInjector>
  </View>
);

/**
 * The layer starts at the top of the area, so the `marginTop` of the placeholder styles is
 * measured from there. It has no `bottom`: its height follows from the text.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  text: { fontFamily: FontTypes.BodyXSRegular.fontFamily, fontVariant: ['tabular-nums'] },
});
