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

/** Writes log files while the platform's flag for them is on. */
export const useFileLogger = () => {
  const { enable_file_logger: isEnabled } = useFlags();
  useEffect(() => {
    if (isEnabled) enable();
    else fileTransport.disable();
  }, [isEnabled]);
};
