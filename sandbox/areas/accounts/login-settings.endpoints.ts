/*
 * Manages how the organization's people log in: the required method, linked Google and Microsoft
 * identities, the SAML configuration and the allowed domains. Apart from the identities, which are
 * kept per account, everything is stored in `workspace.loginSettings`. The settings depend on each
 * other, so handlers check for conflicts before they write: a required method excludes allowed
 * domains, and SAML must be configured before it can be required.
 */
import { html } from "hono/html";
import { z } from "zod";
import {
  MAX_WHITELISTED_DOMAINS,
  type OrganizationLoginMethod,
  type SamlConfiguration,
  SsoLoginMethod,
} from "@/services/accounts/organizations/organizations.types";
import { wire } from "../../core/endpoint";
import { httpUrl, nonBlank } from "../../core/schemas";
import type { SandboxContext } from "../../core/service";
import { conflict, found, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { renderPage } from "../../pages/page";
import { accountsApi, requireAccountManager } from "../../services/accounts";
import { authenticateAccount } from "../../services/authenticate";
import { sendEmail } from "../emails/emails";
import { isAvailableDomain, isLinked } from "./login-rules";

/**
 * GET and POST share this path because the form has no action: it posts back to its own URL, with
 * `code` and `redirect_url` still in the query.
 */
const LINK_PATH = "/oauth/:provider/link_account";
const PROVIDER_NAMES = { google: "Google", microsoft: "Microsoft" };

/**
 * Lower-casing here lets the set of domains catch duplicates that differ in case, and lets
 * `mayJoinByDomain` compare against the stored values directly.
 */
const domain = z.object({ domain: nonBlank.toLowerCase() });
const linkQuery = z.object({ code: z.string(), redirect_url: httpUrl });
const samlConfiguration = z.object({
  entrypoint: httpUrl,
  certificate: nonBlank,
  idp_entity_id: nonBlank,
  sp_entity_id: z.string().nullish(),
});

/**
 * Replaces the whole list, which the callers fill with one method or none, and tells every
 * account. An empty list lifts the requirement.
 */
function setRequiredMethods(workspace: Workspace, methods: OrganizationLoginMethod[]): void {
  workspace.loginSettings.methods = methods;
  const text = methods[0] ? `From now on, log in with ${methods[0].login_method}.` : "You may log in with any method.";
  for (const { email } of workspace.accounts)
    sendEmail(workspace, { to: email, subject: "Your login method has changed", text });
}

/**
 * Checks the return address before the provider, and both handlers call it before they do anything
 * else. Only the origin has to match that of the request; path and query may differ. An unknown
 * provider parses to undefined, which `found` reports.
 */
function readProvider(c: SandboxContext, provider: string, returnUrl: string): keyof typeof PROVIDER_NAMES {
  if (new URL(returnUrl).origin !== new URL(c.req.url).origin) throw invalid("The return address is unknown");
  return found(z.enum(["google", "microsoft"]).safeParse(provider).data, "Provider");
}

export const endpoints = [
  accountsApi.get("/organizations/my/login_methods", {
    response: wire<OrganizationLoginMethod[]>(),
    handle: ({ workspace }) => workspace.loginSettings.methods,
  }),

  accountsApi.post("/organizations/my/login_methods", {
    authorize: requireAccountManager,
    body: z.object({ login_method: z.enum(SsoLoginMethod) }),
    response: wire<OrganizationLoginMethod>(),
    handle({ workspace, account, body }) {
      // The counterpart of the check in the organization's PATCH handler, which refuses allowed
      // domains while a method is required.
      if (workspace.organization.domain_whitelist) throw conflict("The organization uses allowed domains");
      // The caller must be able to meet the new requirement, or they would lock themselves out.
      // For SAML this means that a configuration exists.
      if (!isLinked(workspace, account, body.login_method)) throw conflict("You couldn't log in with this method");
      setRequiredMethods(workspace, [body]);
      return body;
    },
  }),

  accountsApi.delete("/organizations/my/login_methods/:method", {
    authorize: requireAccountManager,
    handle({ workspace, params }) {
      // Deleting a method that isn't the required one changes nothing and sends no e-mails.
      if (workspace.loginSettings.methods[0]?.login_method === params.method) setRequiredMethods(workspace, []);
    },
  }),

  accountsApi.public.get(LINK_PATH, {
    query: linkQuery,
    handle({ backend, params, query, c }) {
      const name = PROVIDER_NAMES[readProvider(c, params.provider, query.redirect_url)];
      // The route is public, so the account comes from the code in the query instead of from a
      // signed-in caller.
      const { account } = authenticateAccount(backend, query.code);
      const body = html`<main class="card">
<h1>Link your ${name} account</h1>
<p class="quiet">This is a sandbox: it links ${account.email}, no password needed.</p>
<form method="post"><button>Link account</button></form>
</main>`;
      return c.html(renderPage({ title: "Link account", body }));
    },
  }),

  accountsApi.public.post(LINK_PATH, {
    query: linkQuery,
    handle({ backend, workspace: { externalIdentities }, params, query, c }) {
      const login_method = readProvider(c, params.provider, query.redirect_url);
      const { account_id, email } = authenticateAccount(backend, query.code).account;
      // Linking the same provider again replaces its entry and keeps the others: google and
      // microsoft, then google again, still makes two entries.
      const others = externalIdentities.get(account_id)?.filter((identity) => identity.login_method !== login_method);
      externalIdentities.set(account_id, [...(others ?? []), { login_method, email }]);
      return c.redirect(query.redirect_url);
    },
  }),

  accountsApi.get("/organizations/my/saml", {
    response: wire<SamlConfiguration>(),
    handle: ({ workspace }) => found(workspace.loginSettings.saml, "SAML configuration"),
  }),

  ...(["post", "patch"] as const).map((method) =>
    accountsApi[method]("/organizations/my/saml", {
      authorize: requireAccountManager,
      body: samlConfiguration,
      response: wire<SamlConfiguration>(),
      // PATCH behaves like POST: the body must be a complete configuration, and it replaces the
      // stored one without merging.
      handle({ workspace: { loginSettings }, body }) {
        loginSettings.saml = body;
        return body;
      },
    }),
  ),

  accountsApi.delete("/organizations/my/saml", {
    authorize: requireAccountManager,
    handle({ workspace: { loginSettings } }) {
      // Without a configuration `isLinked` is false for every account, so removing it while SAML
      // is required would shut everybody out.
      if (loginSettings.methods[0]?.login_method === SsoLoginMethod.Saml) throw conflict("SAML login is required");
      loginSettings.saml = undefined;
    },
  }),

  accountsApi.get("/organizations/my/domains", {
    response: wire<{ domain: string }[]>(),
    handle: ({ workspace }) => workspace.loginSettings.domains.map((domain) => ({ domain })),
  }),

  accountsApi.get("/organizations/my/domains/available", {
    query: domain,
    response: wire<{ available: boolean }>(),
    handle: ({ query }) => ({ available: isAvailableDomain(query.domain) }),
  }),

  accountsApi.post("/organizations/my/domains", {
    authorize: requireAccountManager,
    body: domain,
    response: wire<{ domain: string }>(),
    status: 201,
    handle({ workspace: { loginSettings }, body }) {
      // The set is built before counting, so adding a known domain again passes even when the list
      // is full. The stored list changes only after both checks.
      const domains = [...new Set([...loginSettings.domains, body.domain])];
      if (!isAvailableDomain(body.domain)) throw invalid("Anybody can get an address on this domain");
      if (domains.length > MAX_WHITELISTED_DOMAINS) throw invalid("Too many domains");
      loginSettings.domains = domains;
      return body;
    },
  }),

  accountsApi.delete("/organizations/my/domains/:domain", {
    authorize: requireAccountManager,
    handle({ workspace: { loginSettings }, params }) {
      loginSettings.domains = loginSettings.domains.filter((domain) => domain !== params.domain);
    },
  }),
];
