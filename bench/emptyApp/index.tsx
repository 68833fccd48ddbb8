import { registerRootComponent } from 'expo';
import { OneField } from './OneField';

// The list belongs to another measurement. As a separate bundle, it doesn't count for the size of this one.
if (globalThis.location?.search === '?list')
  import('./LongList').then(({ LongList }) => registerRootComponent(LongList));
else registerRootComponent(OneField);
