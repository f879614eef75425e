/*
 * Reads and changes the workspace's own organization and the further ones founded by its users.
 * The own one is `workspace.organization`, also reachable as "my"; the rest are in
 * `workspace.otherOrganizations`. Changes are made in place on these objects, and a new invitation
 * mode is carried over into the scopes stored with each account.
 */
import { startCase } from "es-toolkit";
import { getDomainWithoutSuffix } from "tldts";
import { z } from "zod";
import { InvitationMode, type Organization } from "@/services/accounts/organizations/organizations.types";
import { Product } from "@/services/accounts/products/products";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { anyObject, strings } from "../../core/schemas";
import { conflict, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { accountsApi, requireAccountManager } from "../../services/accounts";
import { updateScopes } from "./accounts";
import { UNNAMED_BUSINESS } from "./accounts.state";

/**
 * Every field is optional, as PATCH needs; founding an organization makes the name required again.
 */
const organizationChanges = z
  .object({
    name: z.string(),
    tracking: z.partialRecord(z.enum(Product), anyObject),
    company: z.object({ audience: strings.optional() }).catchall(z.string().optional()),
    about: z.object({ phone: z.object({ number: z.string().optional() }).optional() }),
    invitation_mode: z.enum(InvitationMode),
    domain_whitelist: z.boolean(),
  })
  .partial();

function findOrganization({ organization, otherOrganizations }: Workspace, id: string): Organization {
  if (id === "my") return organization;
  return found(
    [organization, ...otherOrganizations].find(({ organization_id }) => organization_id === id),
    "Organization",
  );
}

/** The set-up asks only for the website, which then names the business. */
function nameAfterWebsite(organization: Organization): void {
  // A website at "birch-bloom.example" gives "birch-bloom" and then "Birch Bloom". With
  // `allowPrivateDomains`, a site on a shared hosting domain is named after its own label and not
  // after the host. A missing website gives an empty name, which is ignored below.
  const name = startCase(
    getDomainWithoutSuffix(organization.company?.website ?? "", { allowPrivateDomains: true }) ?? "",
  );
  // Only the placeholder is replaced, so a name chosen earlier or in the same request stays.
  if (organization.name === UNNAMED_BUSINESS && name) organization.name = name;
}

export const endpoints = [
  accountsApi.get("/organizations", {
    response: wire<Organization[]>(),
    handle: ({ workspace }) => [workspace.organization, ...workspace.otherOrganizations],
  }),

  accountsApi.post("/organizations", {
    body: organizationChanges.required({ name: true }),
    response: wire<Organization>(),
    status: 201,
    handle({ workspace, body }) {
      const organization = { ...body, products: [], organization_id: newId(), created_at: new Date().toISOString() };
      workspace.otherOrganizations.push(organization);
      return organization;
    },
  }),

  accountsApi.get("/organizations/:id", {
    response: wire<Organization>(),
    handle: ({ workspace, params }) => findOrganization(workspace, params.id),
  }),

  accountsApi.patch("/organizations/:id", {
    authorize: requireAccountManager,
    body: organizationChanges,
    response: wire<Organization>(),
    handle({ workspace, params, body }) {
      const organization = findOrganization(workspace, params.id);
      if (body.domain_whitelist && workspace.loginSettings.methods.length > 0)
        throw conflict("The organization requires a login method");
      // `Object.assign` is shallow, so the merged company comes last to override the partial one
      // from the body: changing just the audience keeps the website. Other nested fields, such as
      // `about`, are replaced as a whole. Without a company the last argument is undefined and is
      // skipped.
      Object.assign(organization, body, body.company && { company: { ...organization.company, ...body.company } });
      nameAfterWebsite(organization);
      // Accounts store their scopes as text, and one scope depends on the invitation mode. They
      // are recomputed after the assignment because `updateScopes` reads the mode from the
      // organization.
      if (body.invitation_mode) for (const account of workspace.accounts) updateScopes(workspace, account);
      return organization;
    },
  }),

  accountsApi.post("/organizations/my/products", {
    authorize: requireAccountManager,
    body: z.object({ product: z.enum(Product) }),
    response: wire<Organization>(),
    handle({ workspace: { organization }, body: { product } }) {
      // Adding a product twice leaves a single entry, moved to the end with a new date.
      const others = organization.products.filter((entry) => entry.product !== product);
      organization.products = [...others, { product, created_at: new Date().toISOString() }];
      return organization;
    },
  }),

  accountsApi.post("/organizations/my/products:uninstall_ruxo_app", {
    authorize: requireAccountManager,
    handle({ workspace: { organization } }) {
      organization.products = organization.products.filter(({ product }) => product !== Product.ZideVaz);
    },
  }),
];
