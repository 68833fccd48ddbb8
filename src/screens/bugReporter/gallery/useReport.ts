import { useState } from 'react';
import { config } from '@/config';
import { fileTransport } from '@/foundation/logger';
import bugReporter, {
  BugReporterServiceClient,
  createAttachments,
  getErrorMessage,
  ServiceDeskBackend,
} from '@/screens/bugReporter';
import type { IssueCategoryName } from '../categories';

const client = new BugReporterServiceClient([
  new ServiceDeskBackend({
    getConfig: async () => ({
      // Served by the sandbox, which requires a token but accepts any.
      serviceDeskUrl: '/reports/service_desk',
      serviceDeskAuthToken: 'gallery',
      serviceDeskId: '1',
      requestTypeId: '1',
      title: 'From the gallery',
      appVersion: config.version,
      reportedBy: 'a developer',
    }),
  }),
]);

/** The content of a report, the actions on it, and a notice with the result of the last one. */
export const useReport = () => {
  const [description, setDescription] = useState('');
  const [screenshotUris, setScreenshotUris] = useState<string[]>([]);
  const [notice, setNotice] = useState('');

  const collect = async (issueType: IssueCategoryName) =>
    createAttachments({
      screenshotUris,
      logFilePaths: issueType === 'logsForEngineers' ? await fileTransport.getLogFilePaths() : [],
      deviceInfo: { appVersion: config.version },
    });

  return {
    description,
    setDescription,
    screenshotUris,
    setScreenshotUris,
    notice,

    dropUnreadablePicture(uri: string) {
      setScreenshotUris((uris) => uris.filter((other) => other !== uri));
      setNotice('This picture cannot be opened. Pick a JPEG or PNG file.');
    },

    /** Starts with a screenshot, if the device can take one. */
    async begin() {
      setNotice('');
      try {
        setScreenshotUris([await bugReporter.captureScreen()]);
      } catch (error) {
        setNotice(`${getErrorMessage(error)}. Pictures can be picked.`);
      }
    },

    /** The content is only cleared after it was sent successfully. */
    async send(issueType: IssueCategoryName) {
      setNotice('');
      try {
        const link = await client.sendReport(description, await collect(issueType));
        setDescription('');
        setScreenshotUris([]);
        setNotice(`Sent: ${link}`);
      } catch (error) {
        setNotice(`The report could not be sent: ${getErrorMessage(error)}. Try again.`);
      }
    },

    async share(issueType: IssueCategoryName) {
      try {
        await bugReporter.share({ attachments: await collect(issueType) });
      } catch (error) {
        setNotice(getErrorMessage(error));
      }
    },
  };
};
