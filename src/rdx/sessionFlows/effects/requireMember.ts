import type { SessionDependencies } from '@/api/session/SessionDependencies';

/** An app that enables a way to sign in has to provide its requests. */
export const requireMember = <Name extends keyof SessionDependencies>(
  dependencies: SessionDependencies,
  name: Name,
) => {
  const member = dependencies[name];
  if (!member) throw new Error(`The session's dependencies lack ${name}`);
  return member;
};
