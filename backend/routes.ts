import type { TokenForm } from './gateways.ts';
import type { Owner } from './owners.ts';
import type { World } from './world.ts';

export interface Call {
  /** The JSON sent; for a form its fields, a list where a name came more than once. */
  body: any;
  query: Record<string, string>;
  params: Record<string, string>;
  headers: Headers;
  /** The address of this back end, for the addresses that it hands out. */
  origin: string;
  owner: Owner;
  world: World;
  /** Seconds that an access token lives. */
  tokenLifetime: number;
}
export type Handler = (call: Call) => unknown;
export type Route =
  | Handler
  | {
      answer: Handler;
      /** True where nobody needs to be signed in; `owner` is then unknown. */
      open?: boolean;
      /** True where the request comes without the application's header set. */
      bare?: boolean;
      /** Where the token comes in another form than the gateway's. */
      token?: TokenForm;
    };
export type Routes = Record<string, Route>;

export const reply = (status: number, body: unknown = {}) => Response.json(body, { status });
