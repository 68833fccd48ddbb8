/** The screens come in two layouts; which one shows does not depend on the window's size. */
export const AppContentOrientation = { Portrait: 'portrait', Landscape: 'landscape' } as const;
export type AppContentOrientation = (typeof AppContentOrientation)[keyof typeof AppContentOrientation];

export interface OrientationSliceState {
  isTablet: boolean;
  /** Absent until the start has chosen one; the content is in portrait as long. */
  appContentOrientation?: AppContentOrientation;
}
