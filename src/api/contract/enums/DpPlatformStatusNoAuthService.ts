import { inCapitals } from './named';

/** How the platform is doing. Everything but `OPERATIONAL` is an incident. */
export const Status = inCapitals('operational', 'partial_outage', 'major_outage');
