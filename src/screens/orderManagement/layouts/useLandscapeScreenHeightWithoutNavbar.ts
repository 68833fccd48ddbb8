import { useWindowDimensions } from 'react-native';
import { STATUSBAR_HEIGHT, TOPBAR_HEIGHT } from '@/screens/availability/topBarHeights';
import { HEADER_HEIGHT_LANDSCAPE } from '@/screens/generic/orderScreenLayout';

/** What the bars at the top leave of the window. */
export const useLandscapeScreenHeightWithoutNavbar = (isTopBarVisible: boolean) =>
  useWindowDimensions().height - HEADER_HEIGHT_LANDSCAPE - (isTopBarVisible ? TOPBAR_HEIGHT : STATUSBAR_HEIGHT);
