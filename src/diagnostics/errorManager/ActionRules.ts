import { type Action, isAction } from '@reduxjs/toolkit';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { NavigationActionTypes } from '@/rdx/navigation/actions';
import { notifyTouchStartAction } from '@/rdx/tracing/actions';

const { NAVIGATE, NAVIGATE_BACK, RESET } = NavigationActionTypes;

const neverLogged: readonly string[] = [notifyTouchStartAction.type];
const alwaysWhole: readonly string[] = [NAVIGATE, NAVIGATE_BACK, RESET];

/** Whatever the masking takes out of an action makes all of it a secret. */
const holdsSecret = (action: Action) => {
  try {
    return JSON.stringify(maskSecrets(action)).includes(RETRACTED_MARKER);
  } catch {
    return true;
  }
};

/** Which store actions are logged, and how much of each. */
export class ActionRules {
  private blacklist: readonly string[] = neverLogged;
  private payloadList: readonly string[] = alwaysWhole;

  setBlacklist(types: readonly string[]) {
    this.blacklist = [...neverLogged, ...types];
  }

  setPayloadList(types: readonly string[]) {
    this.payloadList = [...alwaysWhole, ...types];
  }

  /** What the log may say of an action; nothing when it is not to be logged. */
  describe(action: unknown): Action | undefined {
    if (!isAction(action) || this.blacklist.includes(action.type)) return undefined;
    const { type } = action;
    const isWhole = alwaysWhole.includes(type) || (this.payloadList.includes(type) && !holdsSecret(action));
    return isWhole ? action : { type };
  }
}
