import { type Action, isAction } from '@reduxjs/toolkit';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { fetchAppVersionDataAsyncAction } from '@/rdx/app/actions';
import { NavigationActionTypes } from '@/rdx/navigation/slice';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { notifyTouchStartAction } from '@/rdx/tracing/slice';

/** The platform's codes for the logging of an action type. Other codes are ignored. */
const LEFT_OUT = 0;
const WITH_PAYLOAD = 1;

const defaultRules: Record<string, number> = {
  [notifyUserActivityAction.type]: LEFT_OUT,
  [fetchAppVersionDataAsyncAction.success.type]: WITH_PAYLOAD,
};

/** The platform's rules for the logging of actions, or the app's own if the platform has sent none. */
export const readBreadcrumbRules = (breadcrumbActions: Record<string, number> = defaultRules) => {
  const typesOf = (wanted: number) =>
    Object.entries(breadcrumbActions)
      .filter(([, code]) => code === wanted)
      .map(([type]) => type);
  return { blacklist: typesOf(LEFT_OUT), payloadList: typesOf(WITH_PAYLOAD) };
};

const { NAVIGATE, NAVIGATE_BACK, RESET } = NavigationActionTypes;

const neverLogged: readonly string[] = [notifyTouchStartAction.type];
const alwaysWithPayload: readonly string[] = [NAVIGATE, NAVIGATE_BACK, RESET];

/** If masking would remove anything from an action, its whole payload counts as secret. */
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
  private payloadList: readonly string[] = alwaysWithPayload;

  setBlacklist(types: readonly string[]) {
    this.blacklist = [...neverLogged, ...types];
  }

  setPayloadList(types: readonly string[]) {
    this.payloadList = [...alwaysWithPayload, ...types];
  }

  /** Returns the part of an action that may be logged, or undefined. */
  describe(action: unknown): Action | undefined {
    if (!isAction(action) || this.blacklist.includes(action.type)) return undefined;
    const { type } = action;
    const hasPayload = alwaysWithPayload.includes(type) || (this.payloadList.includes(type) && !holdsSecret(action));
    return hasPayload ? action : { type };
  }
}
