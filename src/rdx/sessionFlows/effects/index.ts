import { combineEpics } from '@/foundation/effects/combineEpics';
import { anySessionEpic } from './anySessionEpic';
import { basicEpic } from './basicEpic';
import { phoneEpic } from './phoneEpic';
import { tokenEpic } from './tokenEpic';

/** Handles all ways to sign in and out. Needs the state of `fullSessionReducer`. */
export const fullSessionEpic = combineEpics(anySessionEpic, phoneEpic, tokenEpic, basicEpic);
