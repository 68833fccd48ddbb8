import { common } from './common';
import { components } from './components';
import { errors } from './errors';
import { notifications } from './notifications';
import { receipt } from './receipt';
import { screens } from './screens';

/** Every English message of the app. A message's id is its path in this tree. */
export const messages = { global: common, notifications, errors, receipt, components, screens };
