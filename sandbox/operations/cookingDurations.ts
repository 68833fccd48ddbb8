/*
 * Builds the choice of cooking times from a minimum.
 */
import type { CookingDurations } from '../../src/api/contract/records/order';

const OFFERED = [300, 600, 900, 1200, 1500, 1800, 2700, 3600];
const LONGEST_RECOMMENDED = 1800;

export const cookingDurations = (leastSeconds: number): CookingDurations => {
  // A minimum of 1800 leaves 1800, 2700 and 3600, of which only 1800 is recommended; above 3600
  // both lists are empty.
  const durations = OFFERED.filter((seconds) => seconds >= leastSeconds);
  return {
    cooking_durations_seconds: durations,
    cooking_duration_input_items: durations.map((seconds) => ({
      duration_seconds: seconds,
      evaluation: seconds <= LONGEST_RECOMMENDED ? 'recommended' : 'not_recommended',
    })),
  };
};
