interface NestedRoute {
  screen: string;
  params?: object;
}

const isNestedRoute = (params: object): params is NestedRoute =>
  'screen' in params && typeof params.screen === 'string';

/** Parameters that name a route in a nested navigator make it return to that route, too, if it is open there. */
export const returningToRoutes = (params?: object): object | undefined =>
  params && isNestedRoute(params) ? { ...params, params: returningToRoutes(params.params), pop: true } : params;
