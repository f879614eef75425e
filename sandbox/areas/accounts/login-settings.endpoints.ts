import { z } from "zod";
import { type OrganizationLoginMethod, SsoLoginMethod } from "@/services/accounts/organizations.types";
import { wire } from "../../core/endpoint";
import { anyObject, type Fields, nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import { accountsApi, requireAccountManager } from "../../services/accounts";

export const endpoints = [
  accountsApi.get("/organizations/my/login_methods", {
    response: wire<OrganizationLoginMethod[]>(),
    handle: ({ workspace }) => workspace.loginSettings.methods,
  }),

  accountsApi.post("/organizations/my/login_methods", {
    authorize: requireAccountManager,
    body: z.object({ login_method: z.enum(SsoLoginMethod) }),
    response: wire<OrganizationLoginMethod>(),
    handle({ workspace, body }) {
      workspace.loginSettings.methods = [body];
      return body;
    },
  }),

  accountsApi.delete("/organizations/my/login_methods/:method", {
    authorize: requireAccountManager,
    handle({ workspace: { loginSettings }, params }) {
      loginSettings.methods = loginSettings.methods.filter(({ login_method }) => login_method !== params.method);
    },
  }),

  accountsApi.get("/organizations/my/saml", {
    response: wire<Fields>(),
    handle: ({ workspace }) => found(workspace.loginSettings.saml, "SAML configuration"),
  }),

  ...(["post", "patch"] as const).map((method) =>
    accountsApi[method]("/organizations/my/saml", {
      authorize: requireAccountManager,
      body: anyObject,
      response: wire<Fields>(),
      handle({ workspace: { loginSettings }, body }) {
        loginSettings.saml = { ...(method === "patch" && loginSettings.saml), ...body };
        return loginSettings.saml;
      },
    }),
  ),

  accountsApi.delete("/organizations/my/saml", {
    authorize: requireAccountManager,
    handle({ workspace }) {
      workspace.loginSettings.saml = undefined;
    },
  }),

  accountsApi.get("/organizations/my/domains", {
    response: wire<{ domain: string }[]>(),
    handle: ({ workspace }) => workspace.loginSettings.domains.map((domain) => ({ domain })),
  }),

  accountsApi.post("/organizations/my/domains", {
    authorize: requireAccountManager,
    body: z.object({ domain: nonBlank.toLowerCase() }),
    response: wire<{ domain: string }>(),
    status: 201,
    handle({ workspace: { loginSettings }, body }) {
      loginSettings.domains = [...new Set([...loginSettings.domains, body.domain])];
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
