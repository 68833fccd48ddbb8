import type { Envelope } from '../src/api/contract/codes';
import type { Endpoint, ReplyOf, RequestOf } from '../src/api/contract/endpoint';
import { endpoints } from '../src/api/contract/endpoints';
import { apiMenuCategory, apiMenuDish } from '../src/api/contract/records/menu';
import { fits } from '../src/api/contract/schema';

const queryOf = (fields: object) =>
  new URLSearchParams(Object.entries(fields).map(([name, value]) => [name, String(value)]));

/** A minimal API client that needs only the endpoint table, not the app. */
export class TestClient {
  accessToken = '';
  refreshToken = '';

  constructor(private readonly url: string) {}

  /** Returns the full envelope, also when the code is an error. */
  async ask<E extends Endpoint>({ path, method }: E, fields: RequestOf<E>): Promise<Envelope<ReplyOf<E>>> {
    const isGet = method === 'GET';
    const response = await fetch(
      `${this.url}/__virtual/deliveryprovider${path}${isGet ? `?${queryOf(fields ?? {})}` : ''}`,
      {
        method,
        headers: { Authorization: `Bearer ${this.accessToken}`, 'Content-Type': 'application/json' },
        ...(!isGet && { body: JSON.stringify(fields) }),
      },
    );
    return response.json();
  }

  /** Returns the reply data, and throws on an error code. */
  async call<E extends Endpoint>(endpoint: E, fields: RequestOf<E>): Promise<ReplyOf<E>> {
    const { code, message, data } = await this.ask(endpoint, fields);
    if (code !== 0 || data === undefined) throw new Error(`${endpoint.path}: ${code} ${message}`);
    return data;
  }

  /** In the order of the menu. */
  async getDishIds(provider_id: number) {
    const { categories } = await this.call(endpoints.deliveryMenu.getMenu, { provider_id });
    const dishes = categories.filter((entry) => fits(apiMenuCategory, entry)).flatMap((category) => category.dishes);
    return dishes.filter((entry) => fits(apiMenuDish, entry)).map(({ id }) => id);
  }

  async signIn(username: string, password = username) {
    const { deliveryAuthenticate } = endpoints.deliveryProviderNoAuth;
    const device = { device_name: 'guest', device_os_version: '13', device_uid: 'd-1' };
    const { refresh_token } = await this.call(deliveryAuthenticate, { username, password, ...device });
    this.refreshToken = refresh_token;
    await this.renewToken();
  }

  async renewToken() {
    const { deliveryGetAccessToken } = endpoints.deliveryProviderNoAuth;
    const { access_token } = await this.call(deliveryGetAccessToken, { refresh_token: this.refreshToken });
    this.accessToken = access_token;
  }
}
