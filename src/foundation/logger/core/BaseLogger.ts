import { FileLoggerSingleton } from '../files/FileLoggerSingleton';

/** Writes bare texts to the log files. */
export class BaseLogger {
  info(text: string) {
    FileLoggerSingleton.getInstance().info(text);
  }

  error(text: string) {
    FileLoggerSingleton.getInstance().error(text);
  }
}
