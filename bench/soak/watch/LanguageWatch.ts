import type { Action } from '@reduxjs/toolkit';
import { setAppLocaleAsyncAction } from '@/rdx/locales/slice';
import type { App } from '../app/App';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

const LONGEST_SECONDS = 5;

/** The texts come in the language that was chosen last. */
export class LanguageWatch implements Watch {
  private wanted?: string;
  private seconds = 0;

  constructor(private readonly findings: Findings) {}

  onAction(action: Action) {
    if (!setAppLocaleAsyncAction.request.match(action)) return;
    this.findings.cases.language += 1;
    this.wanted = action.payload.appLocale;
    this.seconds = 0;
  }

  tick(app: App) {
    this.seconds += 1;
    const language = app.getLanguage();
    // Before the first screen there are no texts.
    if (!this.wanted || this.seconds <= LONGEST_SECONDS || !language || language === this.wanted) return;
    this.findings.add('language', `${this.wanted} was chosen, and the texts are in ${language}`);
    this.wanted = undefined;
  }

  reset() {
    this.wanted = undefined;
  }
}
