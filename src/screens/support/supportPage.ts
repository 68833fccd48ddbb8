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
  const names = new Set<string>();
  const query = rest
    .join('?')
    .split('&')
    .filter((part) => {
      const [name = ''] = part.split('=');
      return !names.has(name) && names.add(name);
    });
  return `${page}?${query.join('&')}`;
};

const ENTRY_POINTS_OF_ORDERS = ['provider_active_order', 'provider_past_order'];

/** Help with an order starts on the page where staff select the issue. The back button must not go further back than that. */
export const checkCanGoBackInSupportWebView = (url: string, canGoBack: boolean) => {
  if (!canGoBack) return false;
  const [address = ''] = url.split('#');
  const [path = '', query] = address.split('?');
  const entryPoint = new URLSearchParams(query).get('entry_point') ?? '';
  return !(path.endsWith('issueSelection') && ENTRY_POINTS_OF_ORDERS.includes(entryPoint));
};

/** The support page opens this link to close itself. */
export const isCloseLink = (address: string) => /\b(rudadurarozo|tarv):\/\/action\/closeBrowser/.test(address);
