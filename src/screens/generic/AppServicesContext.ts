import { createContext, useContext } from 'react';
import type { AppServices } from '@/services/AppServices';

/** Provides the app's services to all screens. */
export const AppServicesContext = createContext<AppServices>({} as AppServices);

export const useAppServices = () => useContext(AppServicesContext);
