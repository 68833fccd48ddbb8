import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, type ViewToken } from 'react-native';
import { useSelector } from 'react-redux';
import { selectProviderInfosWithAvailabilityState } from '@/rdx/provider/selectors';
import type { ProviderInfoWithAvailabilityState } from '@/screens/availability/availabilityStatuses';
import { WorkingHours } from '@/screens/availability/indicator/WorkingHours';
import { SingleProviderSetStatusModal } from '@/screens/availability/statusDialog/SingleProviderSetStatusModal';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { type ModalRef, useModalRef } from '@/screens/modals/useModalRef';
import { MultiProviderSetStatusModalListItem, ROW_HEIGHT } from './MultiProviderSetStatusModalListItem';

type Provider = ProviderInfoWithAvailabilityState;

/** Where each provider stood in the list when staff opened it. */
type Positions = ReadonlyMap<number, number>;

const getPositions = (providers: readonly Provider[]): Positions =>
  new Map(providers.map(({ id }, position) => [id, position]));

/** Keeps the order in which the list was opened, so that a new status moves no row under a finger. New providers come first. */
const orderAsAtOpening = (providers: readonly Provider[], positions: Positions) => {
  const positionOf = ({ id }: Provider) => positions.get(id) ?? 0;
  return [...providers].sort((one, other) => positionOf(one) - positionOf(other));
};

/** Gives the list time to render before it scrolls. */
const SCROLL_DELAY_IN_MS = 300;
const viewabilityConfig = { itemVisiblePercentThreshold: 100 };

/** After a change, the reopened list scrolls to the changed provider, unless that one is visible already. */
const useScrollToChanged = (rows: readonly Provider[], changedId: number | undefined) => {
  const ref = useRef<FlatList<Provider>>(null);
  const shouldScroll = useRef(false);
  const visibleRows = useRef<ViewToken<Provider>[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const scroll = () => {
    const index = rows.findIndex(({ id }) => id === changedId);
    if (index < 0 || visibleRows.current.some((visible) => visible.index === index)) return;
    ref.current?.scrollToIndex({ index, viewPosition: 0.5 });
  };
  const onLayout = () => {
    if (!shouldScroll.current) return;
    shouldScroll.current = false;
    timer.current = setTimeout(scroll, SCROLL_DELAY_IN_MS);
  };
  // Must stay the same function: FlatList throws when this handler changes.
  const onViewableItemsChanged = useCallback(({ viewableItems }: { viewableItems: ViewToken<Provider>[] }) => {
    visibleRows.current = viewableItems;
  }, []);
  const scrollAtNextLayout = () => {
    shouldScroll.current = true;
  };
  return { scrollAtNextLayout, listProps: { ref, onLayout, viewabilityConfig, onViewableItemsChanged } };
};

/** What the dialog needs around its list: margins, the header and the working hours. */
const HEIGHT_AROUND_LIST = 240;

const getItemLayout = (_: unknown, index: number) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index });

/** The providers of a group account. A tap on one leads to its own status dialog, which leads back here. */
export const MultiProviderSetStatusModal = ({ modalRef }: { modalRef: ModalRef }) => {
  const providers = useSelector(selectProviderInfosWithAvailabilityState);
  const [isOpen, setIsOpen] = useState(false);
  const [positions, setPositions] = useState<Positions>(new Map());
  const [tappedId, setTappedId] = useState<number>();
  const statusDialog = useModalRef();
  const maxHeight = useWindowDimensions().height - HEIGHT_AROUND_LIST;
  const scrollOffset = useRef(0);

  const rows = useMemo(() => orderAsAtOpening(providers, positions), [providers, positions]);
  const { scrollAtNextLayout, listProps } = useScrollToChanged(rows, tappedId);
  const openStatusDialog = useCallback(
    (providerId: number) => {
      setTappedId(providerId);
      setIsOpen(false);
      statusDialog.open();
    },
    [statusDialog],
  );
  const [first, ...others] = providers;
  return (
    <>
      <CommonModalOrientationAware
        ref={modalRef.ref}
        isVisible={isOpen}
        onOpen={() => {
          setPositions(getPositions(providers));
          setIsOpen(true);
        }}
        onClose={() => setIsOpen(false)}
        shouldHideBottomPadding
        scrollOffset={scrollOffset}
        testID={$tid.components.DarkKitchen.AvailabilityStatus.modal}
      >
        {others.every(({ workingHours }) => workingHours === first?.workingHours) && (
          <WorkingHours hours={first?.workingHours} style={styles.hours} />
        )}
        <FlatList
          {...listProps}
          data={rows}
          keyExtractor={({ id }) => String(id)}
          getItemLayout={getItemLayout}
          renderItem={({ item, index }) => (
            <MultiProviderSetStatusModalListItem
              providerInfo={item}
              onPress={openStatusDialog}
              shouldUnderline={index < rows.length - 1}
            />
          )}
          showsVerticalScrollIndicator={false}
          onScroll={({ nativeEvent }) => {
            scrollOffset.current = nativeEvent.contentOffset.y;
          }}
          scrollEventThrottle={16}
          style={{ maxHeight }}
          contentContainerStyle={styles.rows}
        />
      </CommonModalOrientationAware>
      <SingleProviderSetStatusModal
        modalRef={statusDialog}
        providerId={tappedId}
        parentModal={{ open: () => setIsOpen(true) }}
        onSetStatus={scrollAtNextLayout}
      />
    </>
  );
};

const styles = StyleSheet.create({
  hours: { marginBottom: 8 },
  rows: { paddingBottom: 24 },
});
