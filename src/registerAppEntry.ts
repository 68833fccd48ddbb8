/*
 * Starts errorManager first, then registers AppEntry as the root component.
 */
import { registerRootComponent } from 'expo';
import { errorManager } from '@/diagnostics/errorManager';
import { AppEntry } from './AppEntry';

errorManager.start();
registerRootComponent(AppEntry);
