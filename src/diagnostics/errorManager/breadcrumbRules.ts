import { fetchAppVersionDataAsyncAction } from '@/rdx/app/actions';
import { notifyUserActivityAction } from '@/rdx/session/actions';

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
