/*
 * Holds the text of the search field and passes it on to the store once typing pauses. The field
 * updates at once from local state, while the store, analytics and the app log follow at their own
 * slower rates. Results are not handled here: whoever shows them reads the search text from the
 * store. When the field unmounts, the stored text is cleared, so the next search starts empty.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { MenuManagementAction } from '@/diagnostics/appLog/vocabulary';
import { useDebounced } from '@/foundation/react/useDebounced';
import { setMenuSearchTextAction } from '@/rdx/menuManagement/actions';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { IconButton } from '@/screens/generic/IconButton';
import { PlainTextInput } from '@/uikit/PlainTextInput/PlainTextInput';
import { useMenuParams } from '../MenuParamList';

/** Queries are reported to analytics when staff have not changed them for this long. */
export const ANALYTICS_DEBOUNCE_MILLIS = 1000;
const SEARCH_DEBOUNCE_MILLIS = 300;
const LOG_INTERVAL_MILLIS = 60_000;

/**
 * Logs at most one search per minute. The initial negative infinity lets the first call through.
 * After a log at 5,000 ms, a search at 40,000 ms is skipped, and one at 65,000 ms is logged again,
 * as the difference of 60,000 is no longer below the interval.
 */
const useSearchLog = () => {
  const { appLog } = useAppServices();
  const lastTime = useRef(Number.NEGATIVE_INFINITY);
  return () => {
    if (performance.now() - lastTime.current < LOG_INTERVAL_MILLIS) return;
    lastTime.current = performance.now();
    appLog.menuManagementAction(MenuManagementAction.search);
  };
};

/** Starts a debounced search for the text. */
const useSearch = () => {
  const dispatch = useDispatch();
  const { analytics } = useAppServices();
  const { providerId } = useMenuParams();
  const log = useSearchLog();
  // Started by the debounced search below, not by the keystroke, so both delays add up: a query is
  // reported about 1,300 ms after the last change.
  const reportQuery = useDebounced((query: string) => {
    analytics.events.menuSearchSubmitted({ providerId, query });
  }, ANALYTICS_DEBOUNCE_MILLIS);
  const { run, cancel } = useDebounced((text: string) => {
    // An empty text still goes to the store, which clears the results, but starts no analytics
    // report.
    if (text) reportQuery.run(text);
    dispatch(setMenuSearchTextAction(text));
    log();
  }, SEARCH_DEBOUNCE_MILLIS);
  useEffect(
    () => () => {
      // Cancelling comes first, as a search still waiting could otherwise write its text back
      // after the reset.
      cancel();
      dispatch(setMenuSearchTextAction(''));
    },
    [cancel, dispatch],
  );
  return run;
};

/** The search field, rendered in the header instead of a title. */
export const SearchFilter = () => {
  const [text, setText] = useState('');
  const search = useSearch();
  // The clear button also comes through here, so clearing reaches the store with the same delay as
  // typing.
  const change = (newText: string) => {
    setText(newText);
    search(newText);
  };
  return (
    <View style={styles.filter}>
      <PlainTextInput
        value={text}
        onChangeText={change}
        fontType="BodyLRegular"
        placeholderIntlId={$tk.components.MenuManagementSearch.placeholder}
        autoFocus
        returnKeyType="search"
        testID={$tid.components.SearchFilter.searchInput}
        style={styles.field}
      />
      {text !== '' && <IconButton name="close" label={$tk.global.actions.close} onPress={() => change('')} />}
    </View>
  );
};

const styles = StyleSheet.create({
  filter: { flexDirection: 'row', alignItems: 'center' },
  // Without `minWidth`, browsers don't let an input shrink below its default width.
  field: { flex: 1, minWidth: 0 },
});
