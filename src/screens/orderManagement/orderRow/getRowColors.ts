import type { ShortOrderType } from '@/rdx/order/types';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

const { content: light } = Colors.static;

export interface RowColors {
  /** The surface behind the texts is dark. */
  darkMode: boolean;
  background?: string;
  title: string;
  subtext: string;
  subtextAccent: string;
  spinner: string;
  eta: string;
  ringTrack: string;
  scheduled: string;
}

const onDark: RowColors = {
  darkMode: true,
  title: light.keyLight,
  subtext: light.secondaryLight,
  subtextAccent: light.keyLight,
  spinner: light.tertiaryLight,
  eta: light.keyLight,
  ringTrack: light.tertiaryLight,
  scheduled: StaticDarkColors.content.promoPrimary,
};

const onLight: RowColors = {
  darkMode: false,
  background: Colors.layer.floor1,
  title: Colors.content.primary,
  subtext: Colors.content.secondary,
  subtextAccent: Colors.content.primary,
  spinner: Colors.border.separator,
  eta: Colors.content.primary,
  ringTrack: Colors.border.neutralPrimary,
  scheduled: Colors.content.promoSecondary,
};

/** New orders stand out by a background of their own. Other rows are transparent, over the dark list. */
const newOrders: Partial<Record<ShortOrderType, RowColors>> = {
  NotAccepted: { ...onDark, background: Colors.bg.actionPrimary },
  ScheduledNotAccepted: { ...onDark, background: StaticDarkColors.bg.promoPrimary, scheduled: light.keyLight },
};

export const getRowColors = (type: ShortOrderType, isSelected: boolean): RowColors =>
  isSelected ? onLight : (newOrders[type] ?? onDark);
