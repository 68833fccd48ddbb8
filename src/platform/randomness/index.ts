import { getRandomBytes } from 'expo-crypto';
import type { Randomness } from './contract';

export const randomness: Randomness = { getRandomBytes };
