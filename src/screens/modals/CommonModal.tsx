import { useWindowDimensions } from 'react-native';
import { CommonModalOrientationAware, DEFAULT_MODAL_WIDTH } from './CommonModalOrientationAware';
import { CommonModalType } from './CommonModalType';
import type { CommonModalProps } from './ModalProps';

/** The shared modal as a dialog if one fits into the window, otherwise as a bottom sheet. */
export const CommonModal = (props: CommonModalProps) => {
  const { padding = 15, desiredWidth = DEFAULT_MODAL_WIDTH, modalType = CommonModalType.Auto, ...others } = props;
  const window = useWindowDimensions();
  const fits = (width: number) => window.width >= width + 2 * padding;
  const width = fits(desiredWidth) ? desiredWidth : desiredWidth - 2 * padding;
  const fittingType = fits(width) ? CommonModalType.Dialog : CommonModalType.BottomSheet;
  return (
    <CommonModalOrientationAware
      {...others}
      width={width}
      modalType={modalType === CommonModalType.Auto ? fittingType : modalType}
    />
  );
};
