/*
 * Translates a personal token into a session that lasts for one request. The token is looked up
 * first, then the call is described, and then its scope is checked; a failure at any of these
 * steps answers at once, and the handler never runs. Only after them does a session start.
 */
import type { MiddlewareHandler } from "hono";
import { config } from "@/foundation/config/sandbox.json";
import { splitScopeText } from "@/services/accounts/scopes/incompatible-scopes.helpers";
import type { Backend } from "../../core/backend";
import type { SandboxEnv } from "../../core/service";
import { describeCall } from "./api-scopes";
import { findToken } from "./personal-tokens";

const HTTP_ERROR = 400;

/**
 * Lets personal access tokens call the public APIs: as their owner, within their scopes, and counted for the usage
 * report. Requests of the application itself, which carry a session's token, pass through.
 */
export const acceptPersonalTokens =
  (backend: Backend): MiddlewareHandler<SandboxEnv> =>
  async (c, next) => {
    const authorization = c.req.header("Authorization");
    if (!authorization?.startsWith("Basic ")) return next();
    const refuse = (status: 401 | 403, type: string, message: string) => c.json({ error: { type, message } }, status);
    const { workspace, signIns } = backend;
    const token = findToken(workspace, authorization);
    if (!token) return refuse(401, "authentication", "The user name or the token is wrong");
    const call = describeCall(c.req.method, c.req.path);
    // Returns before anything is counted, so such requests don't show up in the usage.
    if (!call) return refuse(403, "authorization", "This isn't a part of the public API");

    const count = (isSuccess: boolean) =>
      workspace.apiCalls.push({
        at: Date.now(),
        service: call.service,
        action: call.action,
        source: token.personal_token_id,
        isSuccess,
        count: 1,
      });
    if (!splitScopeText(token.scope).includes(call.scope)) {
      // A call refused for its scope still counts, as a failed one.
      count(false);
      return refuse(403, "authorization", `The token lacks the scope ${call.scope}`);
    }
    const session = signIns.startSession(token.account_id, config.auth.clientId);
    // Puts the new session's token into the request's context, since the header holds only the
    // personal token.
    c.set("accessToken", session.access_token);
    try {
      await next();
    } finally {
      // Stands in a finally block so that the session doesn't outlive the request, even if next
      // throws.
      signIns.endSession(signIns.findSession(session.access_token)?.id ?? "");
    }
    // The status is known only after next has finished.
    count(c.res.status < HTTP_ERROR);
  };
