import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { selectSelectedCategoryId } from '@/rdx/menuManagement/selectors/menu';
import type { MenuDish } from '@/rdx/menuManagement/types';
import type { RouteName } from '@/rdx/navigation/routes';
import { getListSource } from '../availability/sources';
import { useAvailabilityDialog } from '../availability/useAvailabilityDialog';
import { useMenuParams } from '../MenuParamList';
import { useOpenDish } from './useOpenDish';

/** What a press on a dish of a category does: one with options opens, any other is changed on the spot. */
export const useDishChoice = (route: RouteName) => {
  const { from } = useMenuParams();
  const { openDialog, dialogProps } = useAvailabilityDialog(getListSource(from));
  const openDish = useOpenDish(route);
  const categoryId = useSelector(selectSelectedCategoryId);
  const pressDish = useCallback(
    (dish: MenuDish) => {
      if (dish.option_groups.length > 0) openDish({ dishId: dish.id, categoryId });
      else openDialog(dish);
    },
    [openDish, openDialog, categoryId],
  );
  return { pressDish, dialogProps };
};
