/*
 * Lets signed-in accounts create, list and delete their own personal tokens, and lets the holder
 * of a token check it without a session. Creation and recognition are left to createToken and
 * findToken, while the handlers here keep the list in the workspace. Stored tokens carry a hash,
 * so each answer is built without it.
 */
import { z } from "zod";
import type {
  CheckedToken,
  CreatedPersonalAccessToken,
  PersonalAccessToken,
} from "@/services/accounts/personal-tokens/personal-access-tokens.types";
import { splitScopeText } from "@/services/accounts/scopes/incompatible-scopes.helpers";
import type { AccessScope } from "@/services/accounts/scopes/scopes.instance";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import { wire } from "../../core/endpoint";
import { nonBlank } from "../../core/schemas";
import { found, ServiceError } from "../../core/service-error";
import { accountsApi } from "../../services/accounts";
import { API_SCOPES } from "./api-scopes";
import { createToken, findToken, type StoredToken } from "./personal-tokens";

/**
 * One unknown name rejects the whole text.
 */
const hasKnownScopes = (scope: string) => splitScopeText(scope).every((name) => API_SCOPES.includes(name));
const hideHash = ({ hash: _, ...token }: StoredToken): PersonalAccessToken => token;

export const endpoints = [
  accountsApi.get("/scopes", {
    response: wire<AccessScope[]>(),
    handle: () => API_SCOPES.map((scope) => ({ scope })),
  }),

  accountsApi.get("/personal_token", {
    response: wire<PersonalAccessToken[]>(),
    // Even an admin sees only the tokens of their own account here.
    handle: ({ workspace, account }) =>
      workspace.personalTokens.filter(({ account_id }) => account_id === account.account_id).map(hideHash),
  }),

  accountsApi.post("/personal_token", {
    body: z.object({
      name: nonBlank.max(36),
      scope: nonBlank.refine(hasKnownScopes, "names an unknown scope"),
    }),
    response: wire<CreatedPersonalAccessToken>(),
    status: 201,
    handle({ workspace, account, body }) {
      // This answer is the only one that contains the secret. The stored form has just its hash,
      // so a lost secret can't be shown again.
      const { stored, created } = createToken(account, body);
      workspace.personalTokens.push(stored);
      return created;
    },
  }),

  accountsApi.delete("/personal_token/:id", {
    handle({ workspace, account, params }) {
      // The id and the owner are matched together, so another account's token is treated as one
      // that doesn't exist.
      const token = found(
        workspace.personalTokens.find(
          ({ personal_token_id: id, account_id }) => id === params.id && account_id === account.account_id,
        ),
        "Token",
      );
      // From now on findToken no longer finds it, so the next request that uses the token is
      // refused.
      workspace.personalTokens = workspace.personalTokens.filter((other) => other !== token);
    },
  }),

  accountsApi.public.get("/personal_token/info", {
    response: wire<CheckedToken>(),
    handle({ workspace, c }) {
      // The Basic header takes the place of a session here. A missing or malformed header gives
      // undefined, just as a wrong secret does, so these cases share one 401.
      const token = findToken(workspace, c.req.header("Authorization"));
      if (!token) throw new ServiceError(SsoApiErrorType.Unauthorized, "The token is wrong", { status: 401 });
      return { account_id: token.account_id, scope: token.scope };
    },
  }),
];
