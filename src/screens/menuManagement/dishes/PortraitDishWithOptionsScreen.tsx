/*
 * Connects the dish from the route parameters to the availability dialog, shown as a bottom sheet.
 * A press on the dish or on one of its options calls `openDialog`, and the dialog's state comes
 * back through `dialogProps`.
 */
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { AvailabilityDialog } from '../availability/AvailabilityDialog';
import { getDishSource } from '../availability/sources';
import { useAvailabilityDialog } from '../availability/useAvailabilityDialog';
import { MenuButtons } from '../MenuButtons';
import { MenuFrame } from '../MenuFrame';
import { useMenuParams } from '../MenuParamList';
import { DishWithOptions } from './DishWithOptions';

/**
 * Contains no title, as the dish's name heads the content. Being constant, it is shared by all
 * renders.
 */
const navProps = { backBtnTestID: $tid.navigation.portrait.dishListWithOptionsBackBtn };

/** One dish as a screen of its own. */
export const PortraitDishWithOptionsScreen = () => {
  const { dishId, from } = useMenuParams();
  const { openDialog, dialogProps } = useAvailabilityDialog(getDishSource(from));
  return (
    <MenuFrame navProps={navProps} rightButtonComponent={MenuButtons}>
      <DishWithOptions dishId={dishId} onItemPress={openDialog} />
      <AvailabilityDialog {...dialogProps} modalType={CommonModalType.BottomSheet} />
    </MenuFrame>
  );
};
