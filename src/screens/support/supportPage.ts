import type { selectStandardRequestParams } from '@/rdx/standardRequest/selectors';

type StandardParams = Partial<ReturnType<typeof selectStandardRequestParams>>;

/** `URLSearchParams` would turn a space into a plus sign, which the page could not tell from a real one. */
export const toParamString = (params: StandardParams) =>
  Object.entries(params)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');

/** The page's own parameters win over standard ones of the same name. */
export const addParams = (url: string, params: string) => {
  const [page = '', ...rest] = `${url}${url.includes('?') ? '&' : '?'}${params}`.split('?');
  const known = new Set<string>();
  const query = rest
    .join('?')
    .split('&')
    .filter((part) => {
      const [name = ''] = part.split('=');
      return !known.has(name) && known.add(name);
    });
  return `${page}?${query.join('&')}`;
};

const ENTRY_POINTS_OF_ORDERS = ['provider_active_order', 'provider_past_order'];

/** Help with an order begins where its issue is chosen: what lies before that page is no way back. */
export const checkCanGoBackInSupportWebView = (url: string, canGoBack: boolean) => {
  if (!canGoBack) return false;
  const [address = ''] = url.split('#');
  const [path = '', query] = address.split('?');
  const entryPoint = new URLSearchParams(query).get('entry_point') ?? '';
  return !(path.endsWith('issueSelection') && ENTRY_POINTS_OF_ORDERS.includes(entryPoint));
};

/** By opening this link a page asks to be closed. */
export const isCloseLink = (address: string) => /\b(rudadurarozo|tarv):\/\/action\/closeBrowser/.test(address);
