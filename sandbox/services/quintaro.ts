/*
 * Builds the endpoints of the chat service from short declarations. A token is turned into an
 * account and then into a chat agent before a handler runs, except on the account-level API, which
 * stops at the account. Agent and configuration actions are served under each listed version,
 * while reports have a single path. A batch is itself a configuration action whose handler runs
 * the inner declaration once per request.
 */
import { z } from "zod";
import { AccountRole } from "@/services/accounts/account-roles";
import type { SocketError } from "@/services/agent-chat/socket.types";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { Backend } from "../core/backend";
import { type ActionDeclaration, createApi, type Endpoint, runAction, wire } from "../core/endpoint";
import type { Cause } from "../core/pushes";
import { anyObject } from "../core/schemas";
import { describeError, type Service } from "../core/service";
import { forbidden, ServiceError } from "../core/service-error";
import { authenticateAccount } from "./authenticate";

const VERSIONS = ["v3.5", "v3.6", "v3.7"];
/**
 * Typed as plain strings so that `includes` accepts whatever role an agent has.
 */
const ADMIN_ROLES: string[] = [AccountRole.Owner, AccountRole.ViceOwner, AccountRole.Admin];

export interface ChatCaller {
  agent: ConfigurationAgent;
  /** The socket request that carries the action; absent over HTTP. */
  cause?: Cause;
}

/**
 * A valid token isn't enough: the account must also belong to an agent of the workspace who is
 * neither suspended nor awaiting approval. Each of these cases gets the same refusal.
 */
export function authenticateChatAgent(backend: Backend, token: string): ChatCaller {
  const { account } = authenticateAccount(backend, token);
  const agent = backend.workspace.agents.find(({ account_id }) => account_id === account.account_id);
  if (!agent || agent.suspended || agent.awaiting_approval) throw forbidden("The account has no access to chats");
  return { agent };
}

export const isChatAdmin = ({ role }: ConfigurationAgent) => ADMIN_ROLES.includes(role);

export function requireChatAdmin({ agent }: ChatCaller): void {
  if (!isChatAdmin(agent)) throw forbidden("Only admins may do this");
}

export const quintaroService: Service = { basePath: "/services/quintaro", describeError };

/** Chats, their configuration and reports. Handlers get the calling `agent`. */
export const quintaroApi = createApi(quintaroService, authenticateChatAgent);
/** For the few endpoints that an account without access to chats may call. */
export const quintaroAccountApi = createApi(quintaroService, authenticateAccount);

/**
 * One handler answers under each version, so "list_chats" for "agent" gives
 * "/v3.5/agent/action/list_chats" and the same for v3.6 and v3.7.
 */
export const getActionPaths = (api: "agent" | "configuration", name: string): string[] =>
  VERSIONS.map((version) => `/${version}/${api}/action/${name}`);

/**
 * An HTTP endpoint that also carries what a socket needs: the name to look it up by, and a way to
 * run it with a caller who is already known.
 */
export interface ChatAction extends Endpoint {
  socketAction: string;
  run: (backend: Backend, caller: ChatCaller, payload: unknown) => unknown;
}

/**
 * Goes by the presence of the key alone, so an endpoint of another kind must not have a
 * `socketAction`.
 */
export const isChatAction = (endpoint: Endpoint): endpoint is ChatAction => "socketAction" in endpoint;

/** Declares an action of the agent chat API, which is served over HTTP and over the socket. */
export const chatAction = <Body, Result = void>(
  name: string,
  declaration: ActionDeclaration<ChatCaller, Body, Result>,
): ChatAction => ({
  ...quintaroApi.post<string, unknown, Body, Result>(getActionPaths("agent", name), declaration),
  socketAction: name,
  // Uses the same declaration as the HTTP endpoint, so both ways in share one handler.
  run: (backend, caller, payload) => runAction(declaration, backend, caller, payload),
});

export const configurationAction = <Body, Result = void>(
  name: string,
  declaration: ActionDeclaration<ChatCaller, Body, Result>,
): Endpoint => quintaroApi.post<string, unknown, Body, Result>(getActionPaths("configuration", name), declaration);

/** Declares a report; `name` is "<area>/<report>". */
export const report = <Body, Result>(
  name: string,
  declaration: ActionDeclaration<ChatCaller, Body, Result>,
): Endpoint => quintaroApi.post<string, unknown, Body, Result>(`/v3.7/reports/${name}`, declaration);

/** Declares a configuration action that runs a list of requests. One that is refused doesn't stop the others. */
export const batchAction = <Body>(name: string, declaration: ActionDeclaration<ChatCaller, Body, void>): Endpoint =>
  configurationAction(name, {
    body: z.object({ requests: z.array(anyObject) }),
    response: wire<{ responses: { error?: SocketError }[] }>(),
    // Answers stand in the order of the requests: three requests with the second refused give an
    // empty object, an error and an empty object. What the inner handler returns is dropped.
    handle: ({ backend, agent, body }) => ({
      responses: body.requests.map((request) => {
        try {
          runAction(declaration, backend, { agent }, request);
          return {};
        } catch (error) {
          // Only a deliberate refusal becomes an entry. Anything else ends the whole batch, and
          // nothing here takes back the requests that ran before it.
          if (!(error instanceof ServiceError)) throw error;
          return { error: { type: error.type, message: error.message } };
        }
      }),
    }),
  });
