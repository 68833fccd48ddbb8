import { memo, useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';

const ROWS = 200;
const CHANGES = 20;

interface Item {
  id: number;
  changes: number;
}

const Row = memo(({ id, changes }: Item) => (
  <View style={styles.row}>
    <Text>{id}</Text>
    <Text>{changes}</Text>
  </View>
));

const start = Array.from({ length: ROWS }, (_, id): Item => ({ id, changes: 0 }));

const changeSome = (items: Item[]) =>
  items.map((item) => (item.id % (ROWS / CHANGES) === 0 ? { ...item, changes: item.changes + 1 } : item));

const renderRow = ({ item }: { item: Item }) => <Row {...item} />;
const getKey = ({ id }: Item) => String(id);

/** A list of 200 rows with two texts each. Every message to the page changes 20 of them. */
export const LongList = () => {
  const [items, setItems] = useState(start);
  useEffect(() => window.addEventListener('message', () => setItems(changeSome)), []);
  return <FlatList data={items} renderItem={renderRow} keyExtractor={getKey} />;
};

const styles = StyleSheet.create({ row: { height: 96, flexDirection: 'row', justifyContent: 'space-between' } });
