import type { Store } from '@reduxjs/toolkit';
import type { FlagsService } from '@/foundation/flags/FlagsService';
import type { RootState } from '@/rdx/allReducers';
import { appEvents } from './appEvents';

interface AnalyticsConfig {
  appStore: Store<RootState>;
  flagsService: FlagsService;
}

/** The one door for analytics events. Reporting one never fails towards its caller. */
export class AnalyticsService {
  readonly events = appEvents;
  private config?: AnalyticsConfig;

  init(config: AnalyticsConfig) {
    this.config = config;
  }

  getConfig() {
    if (!this.config) throw new Error('[Analytics] Must initialize with .init() prior to usage!');
    return this.config;
  }

  getAppStore() {
    return this.getConfig().appStore;
  }
}
