/*
 * Runs a local HTTP server that answers the app's API and serves pictures and the built app. Each
 * request enters through serve, which picks a handler by the leading path segments; an API path
 * that no other branch takes is treated as an action and goes to act. The x-world header decides
 * which World a request works on, so requests with the same name share sessions, switches and
 * flags. What set_switches stores there shapes the replies that act sends later.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';

import type { Actions } from '../src/core/server/actions.ts';
import { happened_in_chat } from './talk/chat.ts';
import { replies } from './replies/index.ts';
import { pay_later, use_counter } from './replies/payments.ts';
import { session_of } from './replies/session.ts';
import { NoMember, refuse, type RequestContext } from './contract.ts';
import { built_app, pictures, send_file } from './files.ts';
import { hostile } from './hostile.ts';
import { names_member } from './names-member.ts';
import { odd } from './odd.ts';
import type { Member } from './samples/members.ts';
import { shops } from './samples/shops.ts';
import { type Switch, World } from './world.ts';

/**
 * Keyed by the header's value. Entries stay until the process ends, so a reused name finds the
 * state that earlier requests left.
 */
const worlds = new Map<string, World>();

/** The world that the request's header names. Requests without the header share one. */
function world_of(request: IncomingMessage): World {
  const name = String(request.headers['x-world'] ?? '');
  const world = worlds.get(name) ?? new World();
  worlds.set(name, world);
  return world;
}

interface Body {
  post_data?: object;
  auto_append_data?: { token?: string };
}

/**
 * Joins the chunks before decoding, because a chunk can end in the middle of a multi-byte
 * character. An empty body gives {}, so callers can destructure the result; malformed JSON
 * rejects, which listen answers with status 500.
 */
async function read_json(request: IncomingMessage): Promise<Body> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  const text = Buffer.concat(parts).toString();
  return text ? (JSON.parse(text) as Body) : {};
}

/** `/api/v7.9/<shop>/<location>/<action>`; the app requests the list of locations without a location. */
async function act(request: IncomingMessage, response: ServerResponse, path: string[]): Promise<void> {
  const world = world_of(request);
  // Counted from the end, so the action is found whether or not a location precedes it. For
  // /api/v7.9/shop/12/get_coupons, path is ['shop', '12', 'get_coupons'].
  const action = path.at(-1) as keyof Actions;
  const { post_data, auto_append_data } = await read_json(request);
  const token = auto_append_data?.token;
  const visitor = world.member_of(token);
  const context: RequestContext = {
    world,
    visitor,
    // Throws only when a handler reads it, so actions that work without a session can use visitor
    // instead. Spreading the context into a copy would run this getter and throw for a visitor
    // without a session.
    get member() {
      if (visitor) return visitor;
      throw new NoMember();
    },
    location_id: path.at(-2) ?? '',
    origin: `http://${request.headers.host ?? ''}`,
  };

  const change = use_switch(world, action);
  if (change?.delay) await new Promise((resolve) => setTimeout(resolve, change.delay));
  // Cut off before the handler runs, so a dropped request changes nothing in the world except the
  // switch's own count. With lose, further down, the handler has already run.
  if (change?.drop || world.lost) {
    response.destroy();
    return;
  }
  const fault = fault_in(action, post_data, visitor);
  // The tests look for this header, as the screen shows a fault like any refusal.
  if (fault) response.setHeader('x-fault', fault);
  // A reply set by a switch wins over a fault, and in both cases the handler is not called.
  const reply = change?.reply ?? (fault ? refuse(fault) : reply_to(action, post_data, context));
  if (change?.lose) {
    // The browser repeats a request by itself unless a part of the reply has arrived.
    response.writeHead(200, { 'Content-Length': 100 }).write('{');
    // The header promises 100 bytes but one is sent, so cutting the connection leaves the browser
    // with a broken reply. The short wait gives that byte time to leave.
    setTimeout(() => response.destroy(), 20);
    return;
  }
  const shown = world.odd_turn === undefined ? reply : odd(reply, world.odd_turn);
  send_json(response, world.hostile ? (hostile(shown) as object) : shown);
  if (action === 'logout' && token) world.sign_out(token);
}

/** A mistake of the app: an unknown action, or a request that names another member. */
function fault_in(action: keyof Actions, send: object | undefined, visitor: Member | undefined): string | undefined {
  // An own-property check, since inherited names such as toString would otherwise pass as known
  // actions.
  if (!Object.hasOwn(replies, action)) return `The local platform has no reply to ${action}.`;
  return visitor && send && !names_member(action, send, visitor) ? `${action} names somebody else.` : undefined;
}

/**
 * The handler has to do its work synchronously: a NoMember thrown after an await would bypass this
 * catch and not become a refusal.
 */
function reply_to(action: keyof Actions, send: object | undefined, context: RequestContext): object {
  const handler = replies[action] as (send: object | null, context: RequestContext) => object;
  try {
    return handler(send ?? null, context);
  } catch (error) {
    if (error instanceof NoMember) return refuse('Sorry! We don’t know this account any more.', 'member_not_found');
    throw error;
  }
}

function use_switch(world: World, action: string): Switch | undefined {
  const change = world.switches.get(action);
  // With times 2, the first request lowers it to 1, and the second lowers it to 0 and removes the
  // switch but still gets its effect. Without times the switch stays until set_switches replaces
  // or deletes it.
  if (change?.times && --change.times === 0) world.switches.delete(action);
  return change;
}

/** `/api/session?email=dana@example.com`: a new session, for tests that start with a signed-in member. */
function start_session(request: IncomingMessage, response: ServerResponse, query: URLSearchParams): void {
  const world = world_of(request);
  const member = world.members.find(({ email }) => email === query.get('email'));
  send_json(response, member ? session_of(world, member) : refuse('No such member.'));
}

/** `/api/switches?shop=several` changes the shop, `?get_coupons=drop` (or lose, refuse, 3000) the replies to an action. */
async function set_switches(request: IncomingMessage, response: ServerResponse, query: URLSearchParams): Promise<void> {
  const world = world_of(request);
  // The world's own settings are matched by name first; other names count as actions. So
  // get_coupons=3000 delays that action by three seconds, while get_coupons=0 or a word without a
  // meaning here removes its switch.
  for (const [name, value] of query) {
    if (name === 'hostile') world.hostile = true;
    else if (name === 'odd') world.odd_turn = value === 'off' ? undefined : Number(value);
    else if (name === 'lost') world.lost = value !== 'off';
    else if (name === 'shop') world.shop = shops[value as keyof typeof shops];
    else if (value === 'drop') world.switches.set(name, { drop: true });
    else if (value === 'lose') world.switches.set(name, { lose: true });
    else if (value === 'refuse') world.switches.set(name, { reply: refuse('Sorry! Not now.') });
    else if (Number(value)) world.switches.set(name, { delay: Number(value) });
    else world.switches.delete(name);
  }
  // Applied after the query, so the body wins when both name the same action. Only the body can
  // combine effects or set times.
  const changes = (await read_json(request)) as Record<string, Switch>;
  for (const [action, change] of Object.entries(changes)) world.switches.set(action, change);
  send_json(response, { switches: Object.fromEntries(world.switches) });
}

/** The chat service, which the app's stand-in polls. */
function tell_of_chat(request: IncomingMessage, response: ServerResponse, query: URLSearchParams): void {
  const world = world_of(request);
  // A missing since becomes 0, for which happened_in_chat reports only whether the staff are
  // online.
  if (world.lost) response.destroy();
  else send_json(response, happened_in_chat(world, query.get('token') ?? '', Number(query.get('since'))));
}

/** The page of a provider of instalments. A customer who opens it agrees to them. */
function agree_to_instalments(request: IncomingMessage, response: ServerResponse, invoice_id = ''): void {
  const done = pay_later(world_of(request), invoice_id);
  response.setHeader('Content-Type', 'text/html; charset=utf-8');
  const title = done ? 'You pay in 4 instalments' : 'There is nothing to pay';
  response.end(`<!doctype html><html lang="en"><title>Pay later</title><h1>${title}</h1>`);
}

/** `/api/counter/48213?paid=50`: somebody pays $50 in cash. `?total=30&email=dana@example.com` enters a new invoice. */
function act_at_counter(request: IncomingMessage, response: ServerResponse, number = '', query: URLSearchParams): void {
  // A missing parameter becomes 0, so use_counter can't tell it from an explicit zero.
  const [total, paid] = [Number(query.get('total')), Number(query.get('paid'))];
  send_json(response, use_counter(world_of(request), number, { email: query.get('email') ?? '', total, paid }));
}

/**
 * Leaves the status at 200 for refusals too; the app has to read the outcome from the body.
 */
function send_json(response: ServerResponse, body: object): void {
  response.setHeader('Content-Type', 'application/json');
  response.end(JSON.stringify(body));
}

async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
  // For /api/counter/48213 this gives 'api', 'counter' and ['48213']. Decoding comes before the
  // split, so an encoded slash also separates segments.
  const [root, part, ...path] = decodeURIComponent(pathname).slice(1).split('/');
  // The app may run on another origin.
  response.setHeader('Access-Control-Allow-Origin', '*');
  // Browsers send this preflight before a cross-origin request with a JSON content type. They may
  // reuse the answer for up to 7200 seconds, or two hours.
  if (request.method === 'OPTIONS') {
    response.writeHead(204, { 'Access-Control-Allow-Headers': 'Content-Type', 'Access-Control-Max-Age': 7200 }).end();
  } else if (root !== 'api') send_file(response, built_app, decodeURIComponent(pathname));
  else if (part === 'pictures') send_file(response, pictures, `/${path.join('/')}`);
  else if (part === 'pay-later') agree_to_instalments(request, response, path[0]);
  else if (part === 'counter') act_at_counter(request, response, path[0], searchParams);
  else if (part === 'chat') tell_of_chat(request, response, searchParams);
  else if (part === 'session') start_session(request, response, searchParams);
  else if (part === 'switches') await set_switches(request, response, searchParams);
  else await act(request, response, path);
}

/** Starts the shop platform, which also serves the built app. */
export function listen(port: number): Promise<void> {
  const server = createServer((request, response) => {
    // serve is async, so without this catch a failing handler would be an unhandled rejection,
    // which ends a Node process by default.
    serve(request, response).catch((error: unknown) => {
      console.error(error);
      response.writeHead(500).end();
    });
  });
  // Resolves once the server is listening, on the loopback address only, so other machines can't
  // connect.
  return new Promise((resolve) => server.listen(port, '127.0.0.1', resolve));
}
