import { loadAsync } from 'expo-font';
import type { LoadFonts } from './contract';

export const loadFonts: LoadFonts = (table) => loadAsync({ ...table });
