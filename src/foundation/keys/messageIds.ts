import { sourceTranslation } from '@/locales/sourceTranslation';
import type { PathIn } from './KeyPaths';
import { transform } from './transform';

export const $tk = transform(sourceTranslation);

export type MessageId = PathIn<typeof $tk>;
