import { components } from './testIdData/components';
import { navigation } from './testIdData/navigation';
import { screens } from './testIdData/screens';
import { type PathIn, transformStringMapValuesToPaths } from './transform';

/** Every test id by its path in this tree. Only the names count, not the texts. */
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
