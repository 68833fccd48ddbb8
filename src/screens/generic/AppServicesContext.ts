import { createContext, useContext } from 'react';
import type { AppServices } from '@/services/AppServices';

/** Carries the service bag to every screen. */
export const AppServicesContext = createContext<AppServices>({} as AppServices);

export const useAppServices = () => useContext(AppServicesContext);
