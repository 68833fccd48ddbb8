import { memo, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { checkOrderHasEaterWithAddress } from '@/orderEngine/orderParts';
import { guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { Colors } from '@/uikit/tokens/Colors';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { CardWithRoundEdges } from './CardWithRoundEdges';
import { OrderCardFooter } from './footer/OrderCardFooter';
import { LandscapeCookingTimes } from './LandscapeCookingTimes';
import { OrderCardPortraitNav } from './OrderCardPortraitNav';
import { OrderCardSections } from './OrderCardSections';

export interface OrderCardProps {
  /** With its provider's present name and icon. */
  order: OrderInfo;
  /** Shows the cooking times beside the card; in landscape only. */
  slideLeft?(): void;
  slideRight?(): void;
  /** The cooking times show beside the card. */
  isDelayPanelOpened: boolean;
  openHelpScreen(): void;
  openRejectOrderScreen(): void;
  /** Stands before the client's VAT code. */
  vatPrefix?: string;
}

/** Somebody else may have accepted the order while staff were choosing a cooking time. */
const useCloseCookingTimes = ({ order, isDelayPanelOpened, slideRight }: OrderCardProps) => {
  const isOutdated = isDelayPanelOpened && !order.delay_panel.show_delay_panel;
  useEffect(() => {
    if (isOutdated) slideRight?.();
  }, [isOutdated, slideRight]);
};

/** A new order is read to its end before it is accepted; later the buttons are always at hand. */
const ScrollingCard = (props: OrderCardProps) => {
  const { order } = props;
  const hasAddress = checkOrderHasEaterWithAddress(order);
  const isFooterFixed = order.details.is_footer_fixed;
  const [footerSize, measureFooter] = useLayoutSize();
  const footer = (
    <CardWithRoundEdges
      hideTopBorders={!hasAddress}
      hideBottomBorders
      style={isFooterFixed && styles.fixedFooter}
      viewProps={isFooterFixed ? { onLayout: measureFooter } : undefined}
    >
      <OrderCardFooter {...props} />
    </CardWithRoundEdges>
  );
  return (
    <View style={[styles.column, hasAddress && styles.withBands]}>
      <ScrollView
        contentContainerStyle={[styles.content, isFooterFixed && { paddingBottom: footerSize.height }]}
        testID={$tid.components.OrderCard.scrollView}
      >
        <OrderCardSections {...props} />
        {!isFooterFixed && footer}
      </ScrollView>
      {isFooterFixed && footer}
    </View>
  );
};

/** All that staff need to know of one order, and the buttons that move it on. */
export const OrderCard = memo(function OrderCard(props: OrderCardProps) {
  const { order } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  useCloseCookingTimes(props);
  return (
    <View style={styles.card}>
      {!isLandscape && <OrderCardPortraitNav order={order} shouldHideETA={guardIsDineInOrder(order)} />}
      <View style={styles.row}>
        {/* Another order is shown from its top. */}
        <ScrollingCard key={order.full_order_id} {...props} />
        {isLandscape && <LandscapeCookingTimes {...props} />}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { flex: 1 },
  row: { flex: 1, flexDirection: 'row' },
  column: { flex: 1, backgroundColor: Colors.layer.floor1 },
  withBands: { backgroundColor: Colors.bg.neutralSecondary },
  content: { flexGrow: 1, justifyContent: 'space-between' },
  fixedFooter: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    // What lies below shows that there is more, but not so much that the words above it are hard to read.
    backgroundColor: 'rgba(255, 255, 255, 0.97)',
  },
});
