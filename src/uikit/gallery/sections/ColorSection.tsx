/*
 * Shows the colour tokens as swatches, one section per group, after flattening nested groups into
 * dotted names.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '../../tokens/Colors';
import { Section, Specimen } from '../Section';

/**
 * "static" is a reserved word in modules and cannot name a variable, so it is renamed here and
 * gets its own name back as a key below.
 */
const { layer, content, bg, special, border, bgActive, borderActive, contentActive, tarvplus, static: fixed } = Colors;
const groups = { layer, content, bg, special, border, bgActive, borderActive, contentActive, tarvplus, static: fixed };

type Tokens = { readonly [name: string]: string | Tokens };

/**
 * Walks down until it meets strings, carrying the path along: { a: { b: '#000' } } gives [['a.b',
 * '#000']]. The pair sits in an extra array because flatMap removes one level.
 */
const list = (tokens: Tokens, path = ''): [name: string, color: string][] =>
  Object.entries(tokens).flatMap(([name, color]) =>
    typeof color === 'string' ? [[path + name, color]] : list(color, `${path}${name}.`),
  );

export const ColorSection = () => (
  <>
    {Object.entries(groups).map(([group, tokens]) => (
      <Section key={group} title={`Colors.${group}`}>
        {list(tokens).map(([name, color]) => (
          <Specimen key={name} name={name} width={156}>
            <View style={[styles.swatch, { backgroundColor: color }]} />
          </Specimen>
        ))}
      </Section>
    ))}
  </>
);

const styles = StyleSheet.create({
  swatch: { height: 32, borderRadius: 4, borderWidth: 1, borderColor: Colors.border.separator },
});
