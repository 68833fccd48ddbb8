/*
 * Runs the bug reporter on top of a gallery page and adds buttons to that page that open each of
 * its screens directly. The open screens form a stack in the host, and an empty stack means that
 * the reporter is closed. The report is held in the host too, so the screens can come and go while
 * sharing it. It is begun anew before the first screen opens. A picture that is being drawn on
 * covers the current screen without being part of the stack.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { FocusArea } from '@/platform/focusArea';
import {
  BugButton,
  BugReporterDrawView,
  BugReporterHelpView,
  BugReporterHomeHeader,
  BugReporterIssueView,
  BugReporterLandingView,
  useShowReportButton,
} from '@/screens/bugReporter';
import { Button } from '@/uikit/Button/Button';
import { Section, Specimen } from '@/uikit/gallery/Section';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';
import { categoryTitles, type IssueCategoryName } from '../categories';
import { useReport } from './useReport';

/**
 * Category names double as screen names, so a chosen category can be opened as it is and then
 * passed on as the issue type.
 */
type Screen = 'landing' | 'help' | IssueCategoryName;

const help = [
  { sectionTitle: 'What to write', sectionItems: ['What you did', 'What you saw', 'What you expected'] },
  { sectionTitle: 'Pictures', sectionItems: ['Up to three', 'Draw on them to point out what is wrong'] },
];

/**
 * Includes 'generic', which the list of offered categories lacks. The cast is needed because
 * Object.keys returns plain strings.
 */
const categories = Object.keys(categoryTitles) as IssueCategoryName[];

interface ReporterProps {
  screens: Screen[];
  setScreens(screens: Screen[]): void;
  report: ReturnType<typeof useReport>;
}

/** The stack of open screens. Only the last one is rendered. */
const Reporter = ({ screens, setScreens, report }: ReporterProps) => {
  // The URI of the picture being drawn on. While it is set, the drawing view replaces the current
  // screen.
  const [drawnOn, setDrawnOn] = useState<string>();
  const { screenshotUris, setScreenshotUris, dropUnreadablePicture, send, share, ...texts } = report;
  const screen = screens.at(-1) ?? 'landing';
  const open = (next: Screen) => setScreens([...screens, next]);
  // From ['landing', 'help'] this returns to the landing screen; from ['landing'] it empties the
  // stack, which closes the reporter.
  const goBack = () => setScreens(screens.slice(0, -1));

  const changePictures = (uris: string[]) => {
    setScreenshotUris(uris);
    // A longer list means that a picture was added. The form appends it, so the last URI is the
    // new one, and it is opened for drawing. Removing a picture only shortens the list.
    if (uris.length > screenshotUris.length) setDrawnOn(uris.at(-1));
  };
  const saveDrawing = (saved: string) => {
    // Puts the drawing in the place of its original, so the order of the pictures stays the same.
    setScreenshotUris(screenshotUris.map((uri) => (uri === drawnOn ? saved : uri)));
    setDrawnOn(undefined);
  };

  if (drawnOn) {
    return (
      <BugReporterDrawView
        imageUri={drawnOn}
        onPressClose={() => setDrawnOn(undefined)}
        onPressSaveDrawing={saveDrawing}
        onPictureFailed={() => {
          // Takes the picture out of the report before leaving the drawing view, which can't show
          // it.
          dropUnreadablePicture(drawnOn);
          setDrawnOn(undefined);
        }}
      />
    );
  }
  if (screen === 'landing') {
    return <BugReporterLandingView onPressClose={goBack} onPressHelp={() => open('help')} onContinue={open} />;
  }
  if (screen === 'help') {
    return (
      <>
        <View style={styles.header}>
          <BugReporterHomeHeader backIconName="arrow-left" title="Help" onPressClose={goBack} />
        </View>
        <BugReporterHelpView sections={help} />
      </>
    );
  }
  // The key gives each category a form of its own, so an error or sending state doesn't carry over
  // to another one.
  return (
    <BugReporterIssueView
      key={screen}
      {...texts}
      issueType={screen}
      screenshotUris={screenshotUris}
      setScreenshotUris={changePictures}
      onPressClose={goBack}
      onPressHelp={() => open('help')}
      onPressShare={() => share(screen)}
      onPressSendReport={send}
    />
  );
};

interface Props {
  /** Renders the page, which has to include the specimens. */
  children(specimens: ReactNode): ReactNode;
}

/** For developers: connects the parts of the bug reporter as an app would, and shows them over the gallery. */
export const BugReporterHost = ({ children }: Props) => {
  const [screens, setScreens] = useState<Screen[]>([]);
  const { isShowReportButtonChecked, setIsShowReportButtonChecked } = useShowReportButton();
  const report = useReport();
  // Starts a new stack instead of adding to the old one, so going back from this screen closes the
  // reporter.
  const begin = (screen: Screen) => {
    report.begin();
    setScreens([screen]);
  };
  const specimens = (
    <Section title="Bug reporter">
      <Specimen name="report button">
        <Toggle
          aria-label="Report button"
          value={isShowReportButtonChecked}
          onValueChange={setIsShowReportButtonChecked}
        />
      </Specimen>
      {(['landing', ...categories, 'help'] as const).map((screen) => (
        <Button key={screen} type="SecondarySmall" onPress={() => begin(screen)}>
          {screen}
        </Button>
      ))}
    </Section>
  );
  // The page stays mounted below the reporter, but its focus area is open only while the reporter
  // is closed.
  const isOpen = screens.length > 0;
  return (
    <GestureHandlerRootView style={styles.page}>
      <FocusArea isOpen={!isOpen} style={styles.page}>
        {children(specimens)}
        {isShowReportButtonChecked && <BugButton onPress={() => begin('landing')} />}
      </FocusArea>
      {isOpen && (
        <View testID="bugReporter" style={[StyleSheet.absoluteFill, styles.reporter]}>
          <Reporter {...{ screens, setScreens, report }} />
        </View>
      )}
    </GestureHandlerRootView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { paddingHorizontal: 24 },
  reporter: { backgroundColor: Colors.white },
});
