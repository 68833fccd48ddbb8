/** For developers: shows the controls of the UI kit on one page, instead of the app. */
import '@/foundation/globals';
import '@/foundation/translations/formattingSupport';
import { registerRootComponent } from 'expo';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { FontLoader } from '@/screens/appFrame/FontLoader';
import { BugReporterHost } from '@/screens/bugReporter/gallery/BugReporterHost';
import { Gallery } from '@/uikit/gallery/Gallery';

registerRootComponent(() => (
  <SafeAreaProvider>
    <FontLoader>
      <BugReporterHost>{(specimens) => <Gallery>{specimens}</Gallery>}</BugReporterHost>
    </FontLoader>
  </SafeAreaProvider>
));
