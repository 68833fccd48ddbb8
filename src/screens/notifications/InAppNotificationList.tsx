import { useEffect, useRef } from 'react';
import { SectionList, type SectionListRenderItem, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { config } from '@/config';
import { logger } from '@/foundation/logger';
import type { InAppNotificationSection } from '@/rdx/inAppNotifications/slice';
import {
  fetchNextInAppNotificationsPageAsyncAction,
  selectHasEmptyState,
  selectHasMorePages,
  selectHasNoNotifications,
  selectIsLoadingNotificationsPage,
  selectLastLoadedPageIndex,
  selectNotificationsSectionListData,
} from '@/rdx/inAppNotifications/slice';
import { selectIsRightDrawerOpen } from '@/rdx/navigation/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { Separator } from '@/screens/generic/options/Separator';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { EmptyInAppNotificationList } from './EmptyInAppNotificationList';
import { InAppNotificationRow } from './InAppNotificationRow';

/** In screens of the list: less than this left below asks for more. */
const THRESHOLD = 0.3;

const LineBetweenRows = () => <Separator style={styles.inset} />;

/**
 * It is as high after a failure as it was before: a list whose length changes asks for the next page if its end shows, and
 * would ask a platform in trouble without a pause.
 */
const PlaceOfNextPage = () => {
  const isLoading = useSelector(selectIsLoadingNotificationsPage);
  const hasMorePages = useSelector(selectHasMorePages);
  return (isLoading || hasMorePages) && <View style={styles.nextPage}>{isLoading && <Spinner size={32} />}</View>;
};

const renderRow: SectionListRenderItem<number, InAppNotificationSection> = ({ item, section }) => {
  const notification = section.notificationsById[item];
  if (!notification) {
    logger.error('Notification ID present in section list, but not present in section data.');
    return null;
  }
  const { id, ...texts } = notification;
  return <InAppNotificationRow notificationId={id} {...texts} />;
};

/** Asks for the first page as soon as there is none, and gives what asks for the next one. */
const usePages = () => {
  const dispatch = useDispatch();
  const isLoggedIn = useSelector(selectIsUserLoggedIn);
  const isEmpty = useSelector(selectHasEmptyState);
  const isLoading = useSelector(selectIsLoadingNotificationsPage);
  const hasMorePages = useSelector(selectHasMorePages);
  const nextPageIndex = useSelector(selectLastLoadedPageIndex) + 1;
  useEffect(() => {
    if (isEmpty && isLoggedIn) dispatch(fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex }));
  }, [dispatch, isEmpty, isLoggedIn, nextPageIndex]);
  return () => {
    if (hasMorePages && !isLoading) dispatch(fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex }));
  };
};

/** The notifications, newest first. Whoever opens them begins at the top. */
export const InAppNotificationList = () => {
  const list = useRef<SectionList<number, InAppNotificationSection>>(null);
  const sections = useSelector(selectNotificationsSectionListData);
  const isOpen = useSelector(selectIsRightDrawerOpen);
  const hasNoNotifications = useSelector(selectHasNoNotifications);
  const loadNextPage = usePages();
  const hasRows = Boolean(sections[0]?.data.length);
  useEffect(() => {
    if (!isOpen && hasRows) list.current?.scrollToLocation({ sectionIndex: 0, itemIndex: 0, animated: false });
  }, [isOpen, hasRows]);

  if (hasNoNotifications) return <EmptyInAppNotificationList />;
  return (
    <SectionList
      ref={list}
      sections={sections}
      keyExtractor={String}
      renderItem={renderRow}
      ItemSeparatorComponent={LineBetweenRows}
      renderSectionFooter={({ section }) => (section === sections.at(-1) ? null : <LineBetweenRows />)}
      ListFooterComponent={PlaceOfNextPage}
      stickySectionHeadersEnabled={false}
      initialNumToRender={config.inAppNotificationsPageSize}
      onEndReachedThreshold={THRESHOLD}
      onEndReached={loadNextPage}
      style={styles.list}
      testID={$tid.screens.InAppNotifications.NotificationList.list}
    />
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  // Lies on the row above it: between two tinted rows its ends would be white.
  inset: { marginHorizontal: 24, marginTop: -1 },
  nextPage: { height: 64, alignItems: 'center', justifyContent: 'center' },
});
