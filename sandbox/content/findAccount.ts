import type { Account } from '../state/Account';
import type { Platform } from '../state/Platform';
import { planByName } from './accountPlans';
import { emailOf, openAccount, type Past } from './openAccount';

const MAX_ACCOUNTS = 500;

/** Finds an account by its user name. Test accounts are created when they are first looked up. */
export const findAccount = (platform: Platform, username: string, past?: Past): Account | undefined => {
  const known = platform.accounts.get(username);
  const plan = known || platform.accounts.size >= MAX_ACCOUNTS ? null : planByName(username);
  return plan ? openAccount(platform, { ...plan, ...(past && { past }) }) : known;
};

export const findAccountByEmail = (platform: Platform, email: string) => {
  const [username = ''] = email.split('@');
  return email === emailOf(username) ? findAccount(platform, username) : undefined;
};
