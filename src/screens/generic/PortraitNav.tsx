import { PortraitNavFC, type PortraitNavFCProps } from './PortraitNavFC';
import { useNavigateBack } from './useNavigateBack';

export interface PortraitNavProps extends Partial<Omit<PortraitNavFCProps, 'onGoBackPress'>> {
  /** By default the arrow goes back one screen. */
  onNavigateBackPress?(): void;
}

/** The header of portrait screens: a back arrow or another control, a title, and an optional button on the right. */
export const PortraitNav = ({
  onNavigateBackPress,
  backBtnTestID = '',
  titleTestID,
  centerTitleTestID,
  ...props
}: PortraitNavProps) => {
  const navigateBack = useNavigateBack();
  return (
    <PortraitNavFC
      {...props}
      onGoBackPress={onNavigateBackPress ?? navigateBack}
      backBtnTestID={backBtnTestID}
      titleTestID={titleTestID || $tid.navigation.title}
      centerTitleTestID={centerTitleTestID || $tid.navigation.centerTitle}
    />
  );
};
