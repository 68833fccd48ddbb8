import { isRecord } from '@/foundation/collections/guards';

/** Flags as they came from outside, without the values whose kind is not that of the flag's default. */
export const keepUsable = (flags: unknown, defaults: object): object => {
  if (!isRecord(flags)) return {};
  const standards = new Map<string, unknown>(Object.entries(defaults));
  const usable = Object.entries(flags).flatMap(([name, value]) => {
    const standard = standards.get(name);
    if (isRecord(standard)) return isRecord(value) ? [[name, keepUsable(value, standard)]] : [];
    return standard === undefined || typeof value === typeof standard ? [[name, value]] : [];
  });
  return Object.fromEntries(usable);
};
