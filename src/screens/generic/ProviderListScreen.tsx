/*
 * Reads the providers from the store and shows either an error screen, if there are none, or a
 * list with one row each. A press travels from the row through the render hook to onNavigatePress,
 * which gets only the provider's id. The header settings are built once and shared by both
 * outcomes.
 */
import { useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { selectProviderInfos } from '@/rdx/provider/selectors';
import { Colors } from '@/uikit/tokens/Colors';
import { GenericErrorScreen } from './GenericErrorScreen';
import { PortraitNav } from './PortraitNav';
import { SafeAreaWrapper } from './SafeAreaWrapper';
import { getIndexTestID } from './testIds';
import { type MenuListItem, useMenuListItemRender } from './useMenuListItemRender';

type ProviderInfo = ReturnType<typeof selectProviderInfos>[number];

interface Props {
  onNavigatePress(choice: { providerId: number }): void;
  titleIntlId: MessageId;
  /** Shown when there is no provider to choose. */
  errorIntlId: MessageId;
  /** Badges, by provider id. */
  alertCountDict?: Readonly<Record<number, number>>;
  /**
   * Applies to the header of the list and to that of the error screen.
   */
  shouldHideBackButton?: boolean;
  /** For a list that is one pane of a bigger screen. */
  shouldHideNavigation?: boolean;
}

/**
 * FlatList needs strings as keys, and the ids are numbers.
 */
export const keyExtractor = ({ provider_id }: ProviderInfo) => String(provider_id);

/**
 * Holds what a row shows of the provider itself. The badge is added by the screen, because it
 * comes from the props.
 */
export const menuListItemExtractor = ({ provider_id, provider_name, icon }: ProviderInfo): MenuListItem => ({
  title: provider_name,
  testID: getIndexTestID($tid.components.DarkKitchen.ProviderList.list, provider_id),
  icon,
});

/** Lets a group account choose one of its providers. */
export const ProviderListScreen = (props: Props) => {
  const { onNavigatePress, titleIntlId, errorIntlId, alertCountDict, shouldHideBackButton, shouldHideNavigation } =
    props;
  const providers = useSelector(selectProviderInfos);
  // Both callbacks are memoised, so they only change with onNavigatePress or alertCountDict. A
  // provider without an entry in the dictionary gets an undefined count: with { 7: 2 }, provider 7
  // gets 2 and provider 9 gets undefined.
  const renderItem = useMenuListItemRender(
    useCallback(({ provider_id }: ProviderInfo) => onNavigatePress({ providerId: provider_id }), [onNavigatePress]),
    useCallback(
      (info: ProviderInfo) => ({ ...menuListItemExtractor(info), alertCount: alertCountDict?.[info.provider_id] }),
      [alertCountDict],
    ),
  );
  const navProps = {
    intlTitle: titleIntlId,
    backBtnTestID: $tid.navigation.providerListBackBtn,
    shouldHideBackButton,
  };
  // Has to come after the hooks, which must run in the same order on every render.
  // shouldHideNavigation is not consulted here, so even a pane gets the header settings.
  if (providers.length === 0) return <GenericErrorScreen navProps={navProps} errorTitleIntlId={errorIntlId} />;
  return (
    <SafeAreaWrapper>
      {!shouldHideNavigation && <PortraitNav {...navProps} />}
      <View style={styles.content} testID={$tid.components.DarkKitchen.ProviderList.list}>
        <FlatList data={providers} keyExtractor={keyExtractor} renderItem={renderItem} />
      </View>
    </SafeAreaWrapper>
  );
};

const styles = StyleSheet.create({ content: { flex: 1, paddingTop: 9, backgroundColor: Colors.layer.floor1 } });
