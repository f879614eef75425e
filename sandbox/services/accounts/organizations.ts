/*
 * Adds the routes for organizations and for the caller's own one: login methods, SAML, domains and
 * products. The workspace holds the own organization, called `my` in paths, apart from the others.
 * Routes get these records, or the login settings beside them, through helpers that check the
 * caller first, and then change them in place, so the next request sees the result.
 */
import type { Account } from "@/services/accounts/accounts.types";
import { type Organization, SsoLoginMethod } from "@/services/accounts/organizations.types";
import { Product } from "@/services/accounts/products";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import type { Backend } from "../../backend";
import { getChoice, getText } from "../../fields";
import { ServiceError } from "../../service-error";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";

const notFound = (what: string) =>
  new ServiceError(SsoApiErrorType.ResourceNotFound, `${what} not found`, { status: 404 });

export function defineOrganizations(
  service: Service,
  backend: Backend,
  requireCaller: (c: SandboxContext) => Account,
): void {
  /** The settings that live beside the organization's own record. */
  const getSettings = (c: SandboxContext) => {
    // Routes that go through `getSettings` have no other check of the caller, so this line guards
    // them all.
    requireCaller(c);
    return backend.workspace.loginSettings;
  };

  // Takes a real id or `my`. The own organization is in the searched list too, so it is also found
  // by its id.
  function findOrganization(c: SandboxContext) {
    requireCaller(c);
    const { organization, otherOrganizations } = backend.workspace;
    const id = c.req.param("id");
    const found = [organization, ...otherOrganizations].find(({ organization_id }) => organization_id === id);
    if (id === "my") return organization;
    if (!found) throw notFound("Organization");
    return found;
  }

  service.get("/organizations", (c) => {
    requireCaller(c);
    const { organization, otherOrganizations } = backend.workspace;
    return answer(c, [organization, ...otherOrganizations]);
  });
  // The order of the spread decides what a request may set: `products` is a default that it can
  // replace, while the id and the time of creation come after its fields and win. The name is
  // required.
  service.post("/organizations", async (c) => {
    requireCaller(c);
    const fields = await readJson(c);
    const organization: Organization = {
      products: [],
      ...fields,
      name: getText(fields, "name"),
      organization_id: newId(),
      created_at: new Date().toISOString(),
    };
    backend.workspace.otherOrganizations.push(organization);
    return answer(c, organization, 201);
  });

  service.get("/organizations/my/login_methods", (c) => answer(c, getSettings(c).methods));
  service.post("/organizations/my/login_methods", async (c) => {
    const settings = getSettings(c);
    const login_method = getChoice(await readJson(c), "login_method", Object.values(SsoLoginMethod));
    // Replaces the whole list, so choosing a method drops the one before it.
    settings.methods = [{ login_method }];
    return answer(c, { login_method });
  });
  service.delete("/organizations/my/login_methods/:method", (c) => {
    const settings = getSettings(c);
    // Removing a method that isn't in the list changes nothing and still succeeds.
    settings.methods = settings.methods.filter(({ login_method }) => login_method !== c.req.param("method"));
    return answer(c);
  });

  service.get("/organizations/my/saml", (c) => {
    const { saml } = getSettings(c);
    if (!saml) throw notFound("SAML configuration");
    return answer(c, saml);
  });
  // PATCH keeps the stored fields that the request leaves out, POST starts afresh. With `{ a: 1,
  // b: 2 }` stored, sending `{ b: 3 }` gives `{ a: 1, b: 3 }` by PATCH and `{ b: 3 }` by POST.
  // Without a stored configuration PATCH creates one, since spreading undefined adds nothing.
  for (const method of ["post", "patch"] as const) {
    service[method]("/organizations/my/saml", async (c: SandboxContext) => {
      const settings = getSettings(c);
      settings.saml = { ...(method === "patch" && settings.saml), ...(await readJson(c)) };
      return answer(c, settings.saml);
    });
  }
  service.delete("/organizations/my/saml", (c) => {
    // From here on, reading the configuration answers 404 until a new one is sent.
    getSettings(c).saml = undefined;
    return answer(c);
  });

  service.get("/organizations/my/domains", (c) =>
    answer(
      c,
      getSettings(c).domains.map((domain) => ({ domain })),
    ),
  );
  service.post("/organizations/my/domains", async (c) => {
    const settings = getSettings(c);
    const domain = getText(await readJson(c), "domain").toLowerCase();
    // The set drops repeats, and the lower case above lets it see `Shop.example` and
    // `shop.example` as one. A repeated domain is still answered with 201.
    settings.domains = [...new Set([...settings.domains, domain])];
    return answer(c, { domain }, 201);
  });
  service.delete("/organizations/my/domains/:domain", (c) => {
    const settings = getSettings(c);
    settings.domains = settings.domains.filter((domain) => domain !== c.req.param("domain"));
    return answer(c);
  });

  service.post("/organizations/my/products", async (c) => {
    requireCaller(c);
    const { organization } = backend.workspace;
    const product = getChoice(await readJson(c), "product", Object.values(Product));
    // Taking out an existing entry first keeps each product in the list once. Installing it again
    // moves it to the end with a new date.
    const others = organization.products.filter((entry) => entry.product !== product);
    organization.products = [...others, { product, created_at: new Date().toISOString() }];
    return answer(c, organization);
  });
  service.post("/organizations/my/products:uninstall_ruxo_app", (c) => {
    requireCaller(c);
    const { organization } = backend.workspace;
    organization.products = organization.products.filter(({ product }) => product !== Product.ZideVaz);
    return answer(c);
  });

  service.get("/organizations/:id", (c) => answer(c, findOrganization(c)));
  service.patch("/organizations/:id", async (c) => {
    const organization = findOrganization(c);
    // Leaves the id out of the changes, so a request can't alter it. The other fields are written
    // over the stored record one by one, and those not sent stay.
    const { organization_id: _, ...changes } = await readJson(c);
    return answer(c, Object.assign(organization, changes));
  });
}
