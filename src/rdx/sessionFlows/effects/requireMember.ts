import type { SessionDependencies } from '@/api/session/SessionDependencies';

/** A host that mounts a way to sign in has to give what it asks of the platform. */
export const requireMember = <Name extends keyof SessionDependencies>(
  dependencies: SessionDependencies,
  name: Name,
) => {
  const member = dependencies[name];
  if (!member) throw new Error(`The session's dependencies lack ${name}`);
  return member;
};
