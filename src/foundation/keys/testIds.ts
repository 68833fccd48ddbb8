import { components } from './testIdData/components';
import { navigation } from './testIdData/navigation';
import { screens } from './testIdData/screens';
import { type PathIn, transformStringMapValuesToPaths } from './transform';

/** The tree of all test ids. Each id is its own path; the texts in the data don't matter. */
export const $tid = transformStringMapValuesToPaths({
  components,
  navigation,
  screens,
  layout: { Landscape: { container: '', orderListContainer: '' } },
  v1: { home: '' },
  v2: { home: '', menuButton: '' },
  statusBar: { notificationBell: '' },
});

export type TestId = PathIn<typeof $tid>;
