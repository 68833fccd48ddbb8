import type { PathIn } from './KeyPaths';
import { testIdData } from './testIdData/testIdData';
import { transformStringMapValuesToPaths } from './transform';

export const $tid = transformStringMapValuesToPaths(testIdData);

export type TestId = PathIn<typeof $tid>;
