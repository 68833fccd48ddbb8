import { FileLoggerSingleton } from '../files/FileLoggerSingleton';

/** Writes texts to the log files as they are. */
export class BaseLogger {
  info(text: string) {
    FileLoggerSingleton.getInstance().info(text);
  }

  error(text: string) {
    FileLoggerSingleton.getInstance().error(text);
  }
}
