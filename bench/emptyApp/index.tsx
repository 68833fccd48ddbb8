import { registerRootComponent } from 'expo';
import { OneField } from './OneField';

// The list is another floor. Loaded by itself, it weighs nothing in this one.
if (globalThis.location?.search === '?list')
  import('./LongList').then(({ LongList }) => registerRootComponent(LongList));
else registerRootComponent(OneField);
