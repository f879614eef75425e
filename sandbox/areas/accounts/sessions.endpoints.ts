/*
 * Issues, describes and ends sign-in sessions. The handlers hold no state: they translate between
 * the API's formats and `backend.signIns`, which keeps the sessions and codes. Tokens come from a
 * refresh token, from an authorization code, or directly from the sandbox's own sign-in, which
 * needs just an e-mail address.
 */
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import type { AuthTokens } from "@/services/auth/auth.types";
import type { AccountSession, TokenExchangeResponse, TokenInfo } from "@/services/auth/sso-client.instance";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { found } from "../../core/service-error";
import { accountsApi, getScopes } from "../../services/accounts";
import { controlApi } from "../../services/control";
import { endSessions } from "./teammate-changes";

export const endpoints = [
  accountsApi.public.post("/token", {
    body: z.discriminatedUnion("grant_type", [
      z.object({ grant_type: z.literal("refresh_token"), client_id: z.string(), refresh_token: z.string() }),
      z.object({
        grant_type: z.literal("authorization_code"),
        client_id: z.string(),
        code: z.string(),
        redirect_uri: z.string(),
        code_verifier: z.string().nullish(),
      }),
    ]),
    response: wire<TokenExchangeResponse>(),
    handle({ backend: { signIns }, body }) {
      // Returning early narrows the body to the authorization code variant for the call below.
      if (body.grant_type === "refresh_token") return signIns.refresh(body.refresh_token, body.client_id);
      return signIns.redeemCode(body.code, {
        clientId: body.client_id,
        redirectUri: body.redirect_uri,
        verifier: body.code_verifier ?? "",
      });
    },
  }),

  accountsApi.get("/info", {
    response: wire<TokenInfo & { account_id: string }>(),
    // The scopes are read from the account on each call, so a changed role shows without a new
    // token. A token without a session reports 0 seconds left.
    handle: ({ backend, account, token }) => ({
      access_token: token,
      account_id: account.account_id,
      expires_in: backend.signIns.findSession(token)?.expiresIn ?? 0,
      scope: getScopes(account),
    }),
  }),

  accountsApi.get("/sessions", {
    response: wire<AccountSession[]>(),
    handle({ backend: { signIns }, account, token }) {
      const current = signIns.findSession(token);
      return signIns
        .listSessions(account.account_id)
        .map(({ id }) => ({ session_id: id, current: id === current?.id }));
    },
  }),

  accountsApi.delete("/sessions", {
    handle: ({ backend, account }) => endSessions(backend, account.account_id),
  }),

  accountsApi.delete("/sessions/:id", {
    handle({ backend: { signIns }, account, params }) {
      // Searching only the caller's own sessions means that the id of somebody else's is treated
      // like an unknown one.
      const session = signIns.listSessions(account.account_id).find(({ id }) => id === params.id);
      signIns.endSession(found(session, "Session").id);
    },
  }),

  controlApi.post("/sign-in", {
    body: z.object({ email: z.string().optional() }),
    response: wire<AuthTokens>(),
    handle({ backend, workspace, body }) {
      // Without an address the main agent signs in. Both sides of the comparison are lower-cased,
      // so case doesn't matter.
      const email = (body.email ?? workspace.mainAgentId).toLowerCase();
      const account = workspace.accounts.find((candidate) => candidate.email.toLowerCase() === email);
      // An unknown address is an error here; unlike joining, signing in creates no account.
      const tokens = backend.signIns.startSession(found(account, "Teammate").account_id, config.auth.clientId);
      // Renames the token response to the shape in which the page stores its tokens, so that tests
      // can save the body as it is.
      return {
        access: tokens.access_token,
        refresh: tokens.refresh_token,
        expiresIn: tokens.expires_in,
        tokenTimestamp: Date.now(),
        signIn: newId(),
      };
    },
  }),
];
