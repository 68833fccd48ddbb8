/*
 * Shows the notifications as a paged section list, or a placeholder picture with a text when there
 * are none. Pages, sections and read marks live in the store; `usePages` requests the first page
 * and gives the list a function for the later ones. Sections carry just IDs, which `renderRow`
 * resolves against the data of their section. A press on a row activates its notification in the
 * store, and the dialog is shown from there.
 */
import { memo, useEffect, useRef } from 'react';
import { SectionList, type SectionListRenderItem, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { config } from '@/config';
import { logger } from '@/foundation/logger';
import { getLocalizedNoticeTime } from '@/foundation/time/formatting';
import { Path, Svg } from '@/platform/drawing';
import { touchables } from '@/platform/touchables';
import {
  activateInAppNotificationDialogAction,
  fetchNextInAppNotificationsPageAsyncAction,
  type InAppNotificationListItem,
  type InAppNotificationSection,
  selectHasEmptyState,
  selectHasMorePages,
  selectHasNoNotifications,
  selectIsLoadingNotificationsPage,
  selectIsNotificationRead,
  selectLastLoadedPageIndex,
  selectNotificationsSectionListData,
} from '@/rdx/inAppNotifications/slice';
import { selectAppLocale } from '@/rdx/locales/slice';
import { selectIsRightDrawerOpen } from '@/rdx/navigation/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { Separator } from '@/screens/generic/options/Separator';
import { getExtendedTestID, getIndexTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

type Props = Omit<InAppNotificationListItem, 'id'> & { notificationId: number };

/** A notification in short. A press opens it in full, which marks it as read. */
const InAppNotificationRow = memo(function InAppNotificationRow(props: Props) {
  // `timestampEpochSeconds` is in seconds, unlike the milliseconds of `Date.now()`.
  const { notificationId, title, description, timestampEpochSeconds } = props;
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  // Read from the store by ID and not passed as a prop, so a notification that gets marked as read
  // updates its own row, even though `memo` sees the same props.
  const isRead = useSelectorWithArgs(selectIsNotificationRead, notificationId);
  const locale = useSelector(selectAppLocale);
  const testID = getIndexTestID($tid.screens.InAppNotifications.NotificationList.row, notificationId);
  const open = () => {
    analytics.events.inAppNotificationRowTapped({ notificationId });
    dispatch(activateInAppNotificationDialogAction({ notificationId }));
  };
  // The box around the dot stays when the dot goes, so the texts do not shift once the row is
  // read. Its width of 16 and the left padding of 8 put them 24 from the edge, in line with the
  // separator and the padding on the right.
  return (
    <touchables.dimming role="button" onPress={open} style={[styles.row, !isRead && styles.unread]} testID={testID}>
      <View style={styles.mark}>{!isRead && <View style={styles.dot} />}</View>
      <View style={styles.texts}>
        <Text type="BodySAccent" numberOfLines={2} testID={getExtendedTestID(testID, 'title')}>
          {title}
        </Text>
        <Text type="BodySRegular" numberOfLines={2} testID={getExtendedTestID(testID, 'description')}>
          {description}
        </Text>
        <Text type="BodyXSRegular" color={Colors.content.secondary} testID={getExtendedTestID(testID, 'timestamp')}>
          {getLocalizedNoticeTime(timestampEpochSeconds, locale)}
        </Text>
      </View>
    </touchables.dimming>
  );
});

/**
 * One path for both the bell and the line through it: the first four points outline the line,
 * whose end is cut across by the step of (-2.8, 2.8).
 */
const BELL =
  'M9.4 6.6l48 48-2.8 2.8L46.2 49H10v-4l6-7V26c0-3 .8-5.8 2.2-8.2L6.6 9.4zM32 8c9 0 16 8 16 18v12l2 2.4L21.6 12A15 15 0 0 1 32 8z';
const CLAPPER = 'M26 52h12a6 6 0 0 1-12 0z';

/** A bell that is struck through. */
const SilentBell = () => (
  <Svg viewBox="0 0 64 64" width={124} height={124} fill="#061A375C">
    <Path d={BELL} />
    <Path d={CLAPPER} />
  </Svg>
);

const EmptyInAppNotificationList = () => (
  <View style={styles.content}>
    <SilentBell />
    <Text
      type="BodyLAccent"
      color={Colors.content.tertiary}
      intlId={$tk.screens.inAppNotifications.InAppNotificationList.emptyList}
      style={styles.text}
      testID={$tid.screens.InAppNotifications.NotificationList.emptyList.title}
    />
  </View>
);

/** The next page is requested when less than this share of the list's height is left to scroll. */
const END_REACHED_THRESHOLD = 0.3;

/**
 * Used between the rows of a section and, as a section footer, between sections, where
 * `ItemSeparatorComponent` draws nothing. The last section goes without, so three sections have
 * two of these between them.
 */
const RowSeparator = () => <Separator style={styles.inset} />;

/**
 * Keeps its height when a request has failed. `SectionList` calls `onEndReached` again whenever its content height changes,
 * so the app would retry without a pause.
 */
const NextPageFooter = () => {
  // There are three cases: a spinner in 64 points of height while loading, the same height left
  // empty when idle with more pages to come, and nothing once the last page is there. A failed
  // request leads from the first to the second, so the content height does not change.
  const isLoading = useSelector(selectIsLoadingNotificationsPage);
  const hasMorePages = useSelector(selectHasMorePages);
  return (isLoading || hasMorePages) && <View style={styles.nextPage}>{isLoading && <Spinner size={32} />}</View>;
};

const renderRow: SectionListRenderItem<number, InAppNotificationSection> = ({ item, section }) => {
  // An ID without data is logged and leaves its row empty, so the rest of the list still shows.
  const notification = section.notificationsById[item];
  if (!notification) {
    logger.error('Notification ID present in section list, but not present in section data.');
    return null;
  }
  // The row expects the ID as `notificationId`. The other fields are spread into separate props,
  // which `memo` compares one by one; a single object prop would count as changed whenever it was
  // rebuilt.
  const { id, ...texts } = notification;
  return <InAppNotificationRow notificationId={id} {...texts} />;
};

/** Requests the first page if there is none. Returns a function that requests the next one. */
const usePages = () => {
  const dispatch = useDispatch();
  const isLoggedIn = useSelector(selectIsUserLoggedIn);
  const isEmpty = useSelector(selectHasEmptyState);
  const isLoading = useSelector(selectIsLoadingNotificationsPage);
  const hasMorePages = useSelector(selectHasMorePages);
  // The index moves on when the store records a loaded page: with page 1 as the last one, the next
  // request is for page 2. As long as that does not change, a further request asks for the same
  // page again.
  const nextPageIndex = useSelector(selectLastLoadedPageIndex) + 1;
  useEffect(() => {
    // The list can be mounted before the login. `isLoggedIn` is a dependency, so the effect runs
    // again when that changes and makes the request then.
    if (isEmpty && isLoggedIn) dispatch(fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex }));
  }, [dispatch, isEmpty, isLoggedIn, nextPageIndex]);
  // Created anew on each render, so it works with the current flags and page index and not with
  // those of the first render.
  return () => {
    // `onEndReached` can fire several times near the end. Without the check on `isLoading`, each
    // call during a request would ask for the same page once more.
    if (hasMorePages && !isLoading) dispatch(fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex }));
  };
};

/** The notifications, newest first. Closing the list scrolls it back to the top. */
export const InAppNotificationList = () => {
  const list = useRef<SectionList<number, InAppNotificationSection>>(null);
  const sections = useSelector(selectNotificationsSectionListData);
  const isOpen = useSelector(selectIsRightDrawerOpen);
  const hasNoNotifications = useSelector(selectHasNoNotifications);
  const loadNextPage = usePages();
  // False both without sections and with an empty first one. Scrolling to a location needs a row
  // that exists, so the effect below then leaves the list alone.
  const hasRows = Boolean(sections[0]?.data.length);
  useEffect(() => {
    // Runs on closing and not on opening, so the list is back at the top before it is seen again.
    // That is also why it needs no animation.
    if (!isOpen && hasRows) list.current?.scrollToLocation({ sectionIndex: 0, itemIndex: 0, animated: false });
  }, [isOpen, hasRows]);

  // Has to come after the hooks. `usePages` thus keeps running while the placeholder shows, and
  // its effect still reacts when the store is emptied or the user logs in.
  if (hasNoNotifications) return <EmptyInAppNotificationList />;
  return (
    <SectionList
      ref={list}
      sections={sections}
      keyExtractor={String}
      renderItem={renderRow}
      ItemSeparatorComponent={RowSeparator}
      renderSectionFooter={({ section }) => (section === sections.at(-1) ? null : <RowSeparator />)}
      ListFooterComponent={NextPageFooter}
      stickySectionHeadersEnabled={false}
      initialNumToRender={config.inAppNotificationsPageSize}
      onEndReachedThreshold={END_REACHED_THRESHOLD}
      onEndReached={loadNextPage}
      style={styles.list}
      testID={$tid.screens.InAppNotifications.NotificationList.list}
    />
  );
};

/**
 * The dot's radius of 4 is half its size of 8, which makes it a circle. `flex: 1` on the texts
 * gives them the width left beside the mark, so long ones wrap inside the row.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  // Overlaps the row above. Otherwise its white margins would show between two tinted rows.
  inset: { marginHorizontal: 24, marginTop: -1 },
  nextPage: { height: 64, alignItems: 'center', justifyContent: 'center' },
  content: { alignItems: 'center', paddingTop: 64, paddingHorizontal: 24 },
  text: { marginTop: 32, textAlign: 'center' },
  row: { flexDirection: 'row', paddingVertical: 16, paddingLeft: 8, paddingRight: 24 },
  unread: { backgroundColor: Colors.bg.actionSecondary },
  mark: { width: 16, paddingTop: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.bg.actionPrimary },
  texts: { flex: 1, rowGap: 4 },
});
