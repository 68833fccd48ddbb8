/*
 * Shows the search input empty, filled, disabled and with another font, and ends with one that
 * reports what its callbacks deliver.
 */
import { useState } from 'react';
import { SearchInput, type SearchInputProps } from '../../SearchInput/SearchInput';
import { Text } from '../../Text/Text';
import { Section, Specimen } from '../Section';

/**
 * Typed as the input's full props, so this alone must satisfy the required ones; the specimens
 * spread it and add only what differs.
 */
const labels: SearchInputProps = {
  placeholder: 'Search the menu',
  cancelButtonIntlId: $tk.global.actions.cancel,
  clearButtonAccessibilityLabelIntlId: $tk.global.actions.close,
};

const LiveSearch = () => {
  // One string for the search, clear and cancel callbacks: the latest call replaces the earlier
  // text. After a search for "Calzone" the line reads "Searched for Calzone".
  const [searched, setSearched] = useState('nothing yet');
  return (
    <>
      <SearchInput
        {...labels}
        onSearch={setSearched}
        onClear={() => setSearched('nothing: cleared')}
        onCancel={() => setSearched('nothing: cancelled')}
        testID="SearchInput.live"
      />
      <Text type="BodySRegular" testID="SearchInput.searched">{`Searched for ${searched}`}</Text>
    </>
  );
};

/**
 * The filled inputs get a fixed value without a change handler, so nothing here updates that
 * value.
 */
export const SearchInputSection = () => (
  <Section title="SearchInput">
    <Specimen name="empty" width={320}>
      <SearchInput {...labels} />
    </Specimen>
    <Specimen name="with text, kept by the caller" width={320}>
      <SearchInput {...labels} value="Margherita" testID="SearchInput.kept" />
    </Specimen>
    <Specimen name="disabled" width={320}>
      <SearchInput {...labels} value="Margherita" editable={false} />
    </Specimen>
    <Specimen name="BodyLRegular" width={320}>
      <SearchInput {...labels} fontType="BodyLRegular" />
    </Specimen>
    <Specimen name="try it" width={320}>
      <LiveSearch />
    </Specimen>
  </Section>
);
