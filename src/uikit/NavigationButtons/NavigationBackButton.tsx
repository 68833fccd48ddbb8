import type { IconName } from '../tokens/iconGlyphs';
import { useIntlMessage } from '../useIntlMessage';
import { NavigationIconButton, type NavigationIconButtonProps } from './NavigationIconButton';

interface NavigationBackButtonProps extends Omit<NavigationIconButtonProps, 'iconName'> {
  iconName?: IconName | '';
}

const { goBack, close } = $tk.global.actions;

/** The back button of a screen. With the icon "close", screen readers announce it as the button that closes the screen. */
export const NavigationBackButton = ({ iconName, ...props }: NavigationBackButtonProps) => {
  const label = useIntlMessage(iconName === 'close' ? close : goBack);
  return <NavigationIconButton accessibilityLabel={label} {...props} iconName={iconName || 'arrow-left'} />;
};
