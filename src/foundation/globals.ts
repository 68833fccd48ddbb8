// Defines the globals that every module can use without an import. Loaded before all other modules.
import { TarvAdjustedDateClass } from './clock/TarvAdjustedDateClass';
import { $tk as messageIds } from './keys/messageIds';
import { $tid as testIds } from './keys/testIds';

declare global {
  /** Test ids by name: `$tid.screens.Login.password`. */
  var $tid: typeof testIds;
  /** Message ids by name: `$tk.screens.Login.password`. */
  var $tk: typeof messageIds;
  /** The clock that follows the platform's time. */
  var TarvAdjustedDate: typeof TarvAdjustedDateClass;
  type TarvAdjustedDate = TarvAdjustedDateClass;
}

globalThis.$tid = testIds;
globalThis.$tk = messageIds;
globalThis.TarvAdjustedDate = TarvAdjustedDateClass;
