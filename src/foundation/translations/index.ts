/*
 * Creates one service, so that all importers share the current language.
 */
import { TranslationsService } from './TranslationsService';

export const translationsService = new TranslationsService();
