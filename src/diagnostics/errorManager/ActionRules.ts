import { type Action, isAction } from '@reduxjs/toolkit';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { fetchAppVersionDataAsyncAction } from '@/rdx/app/actions';
import { NavigationActionTypes } from '@/rdx/navigation/slice';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { notifyTouchStartAction } from '@/rdx/tracing/slice';

/** From an action's type to what the log says of it. Other codes mean nothing. */
const LEFT_OUT = 0;
const WITH_PAYLOAD = 1;

const defaultRules: Record<string, number> = {
  [notifyUserActivityAction.type]: LEFT_OUT,
  [fetchAppVersionDataAsyncAction.success.type]: WITH_PAYLOAD,
};

/** The platform's rules for the log of actions, or the app's own when it sent none. */
export const readBreadcrumbRules = (breadcrumbActions: Record<string, number> = defaultRules) => {
  const typesOf = (wanted: number) =>
    Object.entries(breadcrumbActions)
      .filter(([, code]) => code === wanted)
      .map(([type]) => type);
  return { blacklist: typesOf(LEFT_OUT), payloadList: typesOf(WITH_PAYLOAD) };
};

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
