import { components } from './components';
import { navigation } from './navigation';
import { screens } from './screens';

/** Every test id as a leaf of this tree. Only the names count, not the texts. */
export const testIdData = {
  components,
  navigation,
  screens,
  layout: { Landscape: { container: '', orderListContainer: '' } },
  v1: { home: '' },
  v2: { home: '', menuButton: '' },
  statusBar: { notificationBell: '' },
};
