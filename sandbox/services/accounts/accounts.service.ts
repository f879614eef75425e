/*
 * Builds the service for signing in, sessions, accounts and roles, on top of the shared workspace
 * and `signIns` of the backend. Routes with a larger subject are added by the `define` functions,
 * which get the same `requireCaller` and `findAccount` as the routes here, so that callers are
 * identified in one way. Handlers throw a `ServiceError` to refuse a request, and `describe` gives
 * it this service's error form.
 */
import { uniqBy } from "es-toolkit";
import type { Account } from "@/services/accounts/accounts.types";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import type { Backend } from "../../backend";
import { type Fields, getChoice, getOptionalText, getText, isFields } from "../../fields";
import { ServiceError } from "../../service-error";
import { newId } from "../../workspace/ids";
import { answer, createService, getBearerToken, readJson, requireAccount, type SandboxContext } from "../service";
import { defineAccountSecurity } from "./account-security";
import { defineInvitations } from "./invitations";
import { defineOrganizations } from "./organizations";
import { defineSignInPage } from "./sign-in-page";
import { defineTeammates } from "./teammates";

/** The kinds of refusal that all services share, in this service's own words. */
const ERROR_TYPES: Record<string, string> = {
  validation: SsoApiErrorType.InvalidRequest,
  not_found: SsoApiErrorType.ResourceNotFound,
  internal: SsoApiErrorType.ServerError,
};

/**
 * Shared types are translated, such as `not_found`; a type that is already in this service's words
 * has no entry and stays as it is. `data` comes last and can replace the general fields.
 */
const describe = ({ type, message, data }: ServiceError): Fields => ({
  error: ERROR_TYPES[type] ?? type,
  error_description: message,
  request_id: newId(),
  ...data,
});

/**
 * An account without a role for Accounts, or whose role has no scope, gets an empty text.
 */
const getScopes = ({ roles }: Account) => roles.find(({ product }) => product === "Accounts")?.scope ?? "";

export const createAccountsService = (backend: Backend) =>
  createService(backend, describe, (service) => {
    const { signIns } = backend;
    const requireCaller = (c: SandboxContext) => requireAccount(backend, c, SsoApiErrorType.Unauthorized);

    // The caller is checked before the search, so a request without a valid sign-in fails in the
    // same way for known and unknown ids. The result is the workspace's own object: what a route
    // changes on it stays changed.
    function findAccount(c: SandboxContext): Account {
      const caller = requireCaller(c);
      const id = c.req.param("id");
      const account = id === "me" ? caller : backend.workspace.accounts.find(({ account_id }) => account_id === id);
      if (!account) throw new ServiceError(SsoApiErrorType.ResourceNotFound, "Account not found", { status: 404 });
      return account;
    }

    defineSignInPage(service, backend);
    defineOrganizations(service, backend, requireCaller);
    defineAccountSecurity(service, backend, { requireCaller, findAccount });
    defineTeammates(service, backend, { requireCaller, findAccount });
    defineInvitations(service, backend, { requireCaller, findAccount });

    service.post("/token", async (c) => {
      const body = await readJson(c);
      const clientId = getText(body, "client_id");
      // Any other grant is refused here, before the fields that belong to one grant are read. A
      // refresh needs `refresh_token`, a code needs `code` and `redirect_uri`.
      const grant = getChoice(body, "grant_type", ["authorization_code", "refresh_token"]);
      if (grant === "refresh_token") return answer(c, signIns.refresh(getText(body, "refresh_token"), clientId));
      return answer(
        c,
        signIns.redeemCode(getText(body, "code"), {
          clientId,
          redirectUri: getText(body, "redirect_uri"),
          verifier: getOptionalText(body, "code_verifier") ?? "",
        }),
      );
    });

    service.get("/info", (c) => {
      const account = requireCaller(c);
      const token = getBearerToken(c);
      return answer(c, {
        access_token: token,
        account_id: account.account_id,
        expires_in: signIns.findSession(token)?.expiresIn,
        scope: getScopes(account),
      });
    });

    service.get("/sessions", (c) => {
      const { account_id } = requireCaller(c);
      const current = signIns.findSession(getBearerToken(c));
      // Marks the session that this request's token belongs to. If none is found, `current` is
      // false throughout.
      return answer(
        c,
        signIns.listSessions(account_id).map(({ id }) => ({ session_id: id, current: id === current?.id })),
      );
    });
    // With an id this ends one session, without an id all that are listed for the caller. The
    // search covers the caller's own sessions, so the id of somebody else's gives 404 as well.
    service.delete("/sessions/:id?", (c) => {
      const { account_id } = requireCaller(c);
      const id = c.req.param("id");
      const ended = signIns.listSessions(account_id).filter((session) => !id || session.id === id);
      // Having no sessions is an error only when a certain one was asked for.
      if (id && ended.length === 0) {
        throw new ServiceError(SsoApiErrorType.ResourceNotFound, "Session not found", { status: 404 });
      }
      for (const session of ended) signIns.endSession(session.id);
      return answer(c);
    });

    service.get("/accounts", (c) => {
      requireCaller(c);
      return answer(c, backend.workspace.accounts);
    });
    service.get("/accounts/:id", (c) => answer(c, findAccount(c)));
    service.patch("/accounts/:id", async (c) => {
      const account = findAccount(c);
      const body = await readJson(c);
      // A missing or null name keeps the old one. A name that isn't a text throws before anything
      // has changed.
      account.name = getOptionalText(body, "name") ?? account.name;
      // Merges one level deep: `{ active: true, mfa: true }` with `{ active: false }` becomes `{
      // active: false, mfa: true }`. Properties that aren't an object are ignored.
      if (isFields(body.properties)) account.properties = { ...account.properties, ...body.properties };
      return answer(c, account);
    });
    service.get("/accounts/:id/external_identities", (c) => {
      const { account_id } = findAccount(c);
      return answer(c, backend.workspace.externalIdentities.get(account_id) ?? []);
    });
    /** What the organization's accounts may do, each kind of role once. */
    service.get("/roles", (c) => {
      requireCaller(c);
      const roles = backend.workspace.accounts.flatMap((account) => account.roles);
      // The first role of each product and role name is kept, so its scope stands for the others.
      // Ten accounts with the same role give one entry.
      const kinds = uniqBy(roles, ({ product, role }) => `${product} ${role}`);
      return answer(
        c,
        kinds.map(({ product, role, scope = "" }) => ({ product, role, scope })),
      );
    });
    service.get("/country", (c) => {
      requireCaller(c);
      return answer(c, { country: backend.workspace.organization.company?.country });
    });
  });
