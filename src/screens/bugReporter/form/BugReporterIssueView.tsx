/*
 * Renders the form for one category: a header, the description with its pictures or a fixed
 * support text, and the button that sends. The caller owns the text and the pictures, whereas the
 * sending state and the error text live here. Pressing the button checks the description, then
 * waits for the caller's promise, and the form is locked in the meantime. The category lists
 * decide which parts appear and whether a description is required.
 */
import { memo, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { BugReporterHomeHeader } from '@/screens/bugReporter/BugReporterHomeHeader';
import { categoryTitles, type IssueCategoryName } from '@/screens/bugReporter/categories';
import { useDeviceSize } from '@/screens/bugReporter/useDeviceSize';
import { Button } from '@/uikit/Button/Button';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { Description } from './Description';

interface Props {
  label: string;
  isSending: boolean;
  onPress(): void;
}

/**
 * The spinner replaces the visible text while sending, so the aria-label has to carry the name of
 * the button.
 */
const SendButton = ({ label, isSending, onPress }: Props) => {
  const { isSmallDevice } = useDeviceSize();
  const type = isSmallDevice ? 'PrimarySmall' : 'Primary';
  return (
    <Button type={type} disabled={isSending} aria-label={label} onPress={onPress}>
      {isSending ? (
        <Spinner size={24} />
      ) : (
        <Text type={isSmallDevice ? 'BodyMAccent' : 'BodyLAccent'} color={Colors.white}>
          {label}
        </Text>
      )}
    </Button>
  );
};

interface BugReporterIssueViewProps {
  issueType?: IssueCategoryName;
  description: string;
  setDescription(text: string): void;
  screenshotUris: string[];
  setScreenshotUris(uris: string[]): void;
  /** Shown below the pictures. */
  notice?: string;
  onPressClose(): void;
  onPressHelp?(): void;
  onPressShare?(): void;
  /** Resolves when the report was sent or has failed. The caller has to report failures to the user. */
  onPressSendReport(issueType: IssueCategoryName): Promise<void>;
  /** Overrides the device's own insets. */
  safeAreaInsets?: EdgeInsets;
}

/**
 * Takes the place of the text field and the pictures for 'forCustomerSupport'.
 */
const SUPPORT_TEXT = `Hi, for reporting issues relating to customer support. Please head over to the Support section for help.

If this is feedback regarding help or support flows, please select product feedback in the previous screen.`;

/**
 * These can be sent with an empty description. Their form doesn't focus the text field by itself
 * either, because both depend on the same flag.
 */
const needsNoDescription: IssueCategoryName[] = ['forCustomerSupport', 'logsForEngineers'];
/**
 * These show their title in large type below the header, which then gets none.
 */
const withLargeTitle: IssueCategoryName[] = ['generic', 'forCustomerSupport'];
const withShare: IssueCategoryName[] = ['generic', 'logsForEngineers'];

/**
 * Holds the state of one form: the error of the last attempt and whether a report is on its way.
 */
const useSending = (
  { issueType = 'generic', description, onPressSendReport }: BugReporterIssueViewProps,
  isRequired: boolean,
) => {
  const [errorText, setErrorText] = useState('');
  const [isSending, setIsSending] = useState(false);
  const send = async () => {
    if (isSending) return;
    // Stops before the caller is involved. The message stays until the text is edited.
    if (isRequired && !description) return setErrorText('Please add a description');
    setIsSending(true);
    try {
      await onPressSendReport(issueType);
    } finally {
      // Runs after a failure too, so that the user can try again. The rejection itself isn't
      // caught here.
      setIsSending(false);
    }
  };
  return { errorText, clearError: () => setErrorText(''), isSending, send };
};

/** The form for a report. */
export const BugReporterIssueView = memo(function BugReporterIssueView(props: BugReporterIssueViewProps) {
  const { issueType = 'generic', onPressClose, onPressHelp, onPressShare, safeAreaInsets } = props;
  // Hooks have to run on every render, so the device's insets are read even when the prop replaces
  // them.
  const deviceInsets = useSafeAreaInsets();
  const { top, bottom } = safeAreaInsets ?? deviceInsets;
  const isRequired = !needsNoDescription.includes(issueType);
  const { errorText, clearError, isSending, send } = useSending(props, isRequired);
  const title = categoryTitles[issueType];
  const hasLargeTitle = withLargeTitle.includes(issueType);
  // Wraps a handler so that it does nothing while a report is being sent. A missing handler stays
  // undefined instead of becoming a function without effect. Closing isn't wrapped and works
  // during sending.
  const unlessSending = (act?: () => void) => act && (() => !isSending && act());
  // The outer Pressable only hides the keyboard when the user taps beside the controls. Without
  // accessible={false}, screen readers would treat the whole form as one element.
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      style={[styles.form, { paddingTop: top, paddingBottom: bottom + 16 }]}
      onPress={Keyboard.dismiss}
    >
      <BugReporterHomeHeader
        backIconName={issueType === 'generic' ? 'close' : 'arrow-left'}
        title={hasLargeTitle ? undefined : title}
        onPressClose={onPressClose}
        onPressHelp={issueType === 'logsForEngineers' ? undefined : unlessSending(onPressHelp)}
        onPressShare={withShare.includes(issueType) ? unlessSending(onPressShare) : undefined}
      />
      {hasLargeTitle && (
        <Text type="HeadingM" style={styles.title}>
          {title}
        </Text>
      )}
      <View style={styles.content}>
        {issueType === 'forCustomerSupport' ? (
          <Text type="BodyMRegular">{SUPPORT_TEXT}</Text>
        ) : (
          <Description {...props} {...{ issueType, isRequired, isSending, errorText, clearError }} />
        )}
      </View>
      <SendButton
        label={issueType === 'forCustomerSupport' ? 'Go to support' : 'Send report'}
        isSending={isSending}
        onPress={send}
      />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  form: { flex: 1, paddingHorizontal: 24, cursor: 'auto' },
  title: { paddingVertical: 8 },
  content: { flex: 1, gap: 16, paddingTop: 8 },
});
