import { useEffect } from 'react';
import { logger } from '@/foundation/logger';
import { fileTransport } from '@/foundation/logger/logger';
import { useFlags } from '@/rdx/flags/slice';

const enable = async () => {
  try {
    await fileTransport.configure();
    logger.info('File Logger Enabled', undefined, 'appEvent');
  } catch (error) {
    logger.error('The log files cannot be written', error);
  }
};

/** Keeps the log files as long as the platform wants them. */
export const useFileLogger = () => {
  const { enable_file_logger: isWanted } = useFlags();
  useEffect(() => {
    if (isWanted) enable();
    else fileTransport.disable();
  }, [isWanted]);
};
