/*
 * Gathers the bug reporter's client, backends, helpers, views and hooks under one import path, so
 * that callers don't depend on the folders behind it. Importing any name from here also evaluates
 * the modules behind the others, views included. The screen capture module is the default export,
 * beside the named ones.
 */
import { screenCapture } from '@/platform/screenCapture';

// The app itself imports from src/diagnostics/bugReports, because this index would load the whole bug reporter.
export { BugReporterServiceClient } from '@/diagnostics/bugReports/BugReporterService';
export { base64DataUrlFromDataString, createAttachments } from '@/diagnostics/bugReports/createAttachments';
export { AbortError, getErrorMessage, promiseRetry, ServiceDeskAttachmentError } from '@/diagnostics/bugReports/post';
export { SentryBackend } from '@/diagnostics/bugReports/SentryBackend';
export { ServiceDeskBackend } from '@/diagnostics/bugReports/ServiceDeskBackend';
export { SlackBackend } from '@/diagnostics/bugReports/SlackBackend';
export { BugReporterServiceBackend } from '@/diagnostics/bugReports/types';
export { BugReporterHelpView } from './BugReporterHelpView';
export { BugReporterHomeHeader } from './BugReporterHomeHeader';
export { BugReporterLandingView } from './BugReporterLandingView';
export { BugButton } from './button/BugButton';
export { BugReporterDrawView } from './drawing/BugReporterDrawView';
export { BugReporterIssueView } from './form/BugReporterIssueView';
export { NavigationBackButton } from './NavigationIconButton';
export { defaultScreenOptions, selectIsBugReporterStackInRoutes } from './routes';
export { useBugReporterOnboarding, useShowReportButton } from './storage';

/**
 * The gallery's useReport calls captureScreen and share on this default export, so a replacement
 * has to offer both.
 */
export default screenCapture;
