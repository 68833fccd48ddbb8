import * as companions from './endpoints/companions';
import { deliveryProviderApp } from './endpoints/deliveryProviderApp';
import * as signIn from './endpoints/signIn';

/** The subdomain of all operations. */
export const SUBDOMAIN = 'deliveryprovider';

/** Every operation of the platform, by service client and method. */
export const endpoints = { deliveryProviderApp, ...signIn, ...companions };

export type Endpoints = typeof endpoints;
