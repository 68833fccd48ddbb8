import { Colors } from '../tokens/Colors';
import { ElevationStyles } from '../tokens/ElevationStyles';

/** What each state of a button looks like: the colour of its surface, and of its label, icon and spinner. */
export const ButtonStyles = {
  Primary: {
    normal: { backgroundColor: Colors.bg.actionPrimary, color: Colors.static.content.keyLight },
    hovering: { backgroundColor: Colors.bgActive.actionPrimary, color: Colors.static.content.keyLight },
    pressed: { backgroundColor: Colors.bgActive.actionPrimary, color: Colors.static.content.keyLight },
    pending: { backgroundColor: Colors.bgActive.actionSecondary, color: Colors.content.actionSecondary },
    disabled: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.tertiary },
  },
  Secondary: {
    normal: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.primary },
    hovering: { backgroundColor: Colors.bgActive.neutralSecondary, color: Colors.content.primary },
    pressed: { backgroundColor: Colors.bgActive.neutralSecondary, color: Colors.content.primary },
    pending: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.actionPrimary },
    disabled: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.tertiary },
  },
  Danger: {
    normal: { backgroundColor: Colors.bg.dangerPrimary, color: Colors.static.content.keyLight },
    hovering: { backgroundColor: Colors.bgActive.dangerPrimary, color: Colors.static.content.keyLight },
    pressed: { backgroundColor: Colors.bgActive.dangerPrimary, color: Colors.static.content.keyLight },
    pending: { backgroundColor: Colors.bgActive.dangerSecondary, color: Colors.content.dangerSecondary },
    disabled: { backgroundColor: Colors.bgActive.neutralSecondary, color: Colors.content.tertiary },
  },
  Ghost: {
    normal: { backgroundColor: Colors.transparent, color: Colors.content.actionPrimary },
    hovering: { backgroundColor: Colors.transparent, color: Colors.contentActive.linkPrimary },
    pressed: { backgroundColor: Colors.bg.actionSecondary, color: Colors.content.actionPrimary },
    pending: { backgroundColor: Colors.transparent, color: Colors.content.actionPrimary },
    disabled: { backgroundColor: Colors.transparent, color: Colors.content.primary },
  },
  Floating: {
    normal: { backgroundColor: Colors.layer.floor2, color: Colors.content.primary, ...ElevationStyles.medium },
    hovering: { backgroundColor: Colors.layer.floor3, color: Colors.content.primary },
    pressed: { backgroundColor: Colors.layer.floor2, color: Colors.content.primary, ...ElevationStyles.extraSmall },
    pending: { backgroundColor: Colors.layer.floor2, color: Colors.content.actionSecondary, ...ElevationStyles.medium },
    disabled: { backgroundColor: Colors.layer.floor2, color: Colors.content.tertiary, ...ElevationStyles.medium },
  },
} as const;

export type ButtonStyleName = keyof typeof ButtonStyles;
