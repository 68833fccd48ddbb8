import type { Action } from '@reduxjs/toolkit';
import { setAppLocaleAsyncAction } from '@/rdx/locales/slice';
import type { App } from '../app/App';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

const LONGEST_SECONDS = 5;

/** Checks that the texts are in the language that was chosen last. */
export class LanguageWatch implements Watch {
  private chosen?: string;
  private seconds = 0;

  constructor(private readonly findings: Findings) {}

  onAction(action: Action) {
    if (!setAppLocaleAsyncAction.request.match(action)) return;
    this.findings.cases.language += 1;
    this.chosen = action.payload.appLocale;
    this.seconds = 0;
  }

  tick(app: App) {
    this.seconds += 1;
    const language = app.getLanguage();
    // There is no language before the first screen.
    if (!this.chosen || this.seconds <= LONGEST_SECONDS || !language || language === this.chosen) return;
    this.findings.add('language', `${this.chosen} was chosen, and the texts are in ${language}`);
    this.chosen = undefined;
  }

  reset() {
    this.chosen = undefined;
  }
}
