import { randomUUID } from "node:crypto";
import { AccountsScope } from "@/services/accounts/account-roles";
import type { Account, ExternalIdentity } from "@/services/accounts/accounts.types";
import type {
  Organization,
  OrganizationLoginMethod,
  SamlConfiguration,
} from "@/services/accounts/organizations/organizations.types";
import { Product } from "@/services/accounts/products/products";
import type { AreaState, SampleOptions, Workspace } from "../../core/workspace";
import { Agent, createAccounts, createExternalIdentities, ORGANIZATION_ID } from "../team/sample";
import { createSignIns, type SignIns } from "./sign-ins";

const HOUR = 3_600_000;
/** For this long after a migration people may still go back to the legacy products. */
const MIGRATION_HOURS = 7 * 24;

interface AccountsData {
  organization: Organization & { name: string };
  /** Businesses that the owner has founded besides this one. */
  otherOrganizations: Organization[];
  accounts: Account[];
  /** Hashes, by account id. */
  passwords: Map<string, Buffer>;
  /** The secrets of second factors that are being set up, by their token. */
  pendingMfaSecrets: Map<string, string>;
  /** Third-party sign-ins, by account id. */
  externalIdentities: Map<string, ExternalIdentity[]>;
  /** When each invitation link expires, by its token. */
  invitationLinks: Map<string, number>;
  loginSettings: { methods: OrganizationLoginMethod[]; domains: string[]; saml?: SamlConfiguration };
}

interface AccountsLive {
  signIns: SignIns;
}

declare module "../../core/workspace" {
  interface Workspace extends AccountsData {}
}

declare module "../../core/backend" {
  interface Backend extends AccountsLive {}
}

/** What a business is called until its founder has named it or its website. */
export const UNNAMED_BUSINESS = "New business";

const SAMPLE_SAML: SamlConfiguration = {
  entrypoint: "https://login.birchandbloom.example/saml/sso",
  certificate: `-----BEGIN CERTIFICATE-----\n${btoa("The certificate of the sandbox's identity provider.")}\n-----END CERTIFICATE-----`,
  idp_entity_id: "https://login.birchandbloom.example/saml",
};

function createOrganization({ isNew, source }: SampleOptions): AccountsData["organization"] {
  const created_at = new Date(isNew ? Date.now() : Date.UTC(2024, 2, 11)).toISOString();
  return {
    // Devices remember things by it, and a business that has just signed up is unknown to them.
    organization_id: isNew ? randomUUID() : ORGANIZATION_ID,
    // A platform tells the name of the business that comes from it.
    name: isNew && !source ? UNNAMED_BUSINESS : "Birch & Bloom",
    created_at,
    products: [Product.Quintaro, Product.Fernholt, Product.ZideVaz].map((product) => ({ product, created_at })),
    tracking: {},
    ...(!isNew && {
      company: {
        name: "Birch & Bloom",
        industry: "Home and garden",
        company_size: "10-49",
        audience: ["Consumers (B2C)"],
        website: "https://birchandbloom.example",
        phone: "+46701740605",
        street: "Björkgatan 12",
        city: "Stockholm",
        zipcode: "118 52",
        country: "SE",
      },
      about: { phone: { number: "+46 8 555 010 20" } },
    }),
  };
}

function markAsMigrated({ organization, accounts }: Workspace, hoursAgo: number): void {
  const created_at = new Date(Date.now() - hoursAgo * HOUR).toISOString();
  organization.products = organization.products.map((entry) =>
    entry.product === Product.ZideVaz ? { ...entry, created_at } : entry,
  );
  if (hoursAgo < MIGRATION_HOURS) grantScope(accounts, AccountsScope.AccessToLegacyProducts);
}

function grantScope(accounts: Workspace["accounts"], scope: string): void {
  for (const role of accounts.flatMap(({ roles }) => roles)) {
    if (role.product === Product.Accounts) {
      role.scope = [...new Set([...(role.scope?.split(",") ?? []), scope])].join(",");
    }
  }
}

export const state: AreaState<AccountsData, AccountsLive> = {
  createSample(options) {
    const { isNew } = options;
    const organization = createOrganization(options);
    const accounts = createAccounts(organization.organization_id);
    const owners = accounts.filter(({ email }) => email === Agent.Nora);
    return {
      organization,
      otherOrganizations: [],
      accounts: isNew ? owners.map((account) => ({ ...account, created_at: organization.created_at })) : accounts,
      passwords: new Map(),
      pendingMfaSecrets: new Map(),
      externalIdentities: createExternalIdentities(accounts),
      invitationLinks: new Map(),
      loginSettings: { methods: [], domains: [], saml: isNew ? undefined : SAMPLE_SAML },
    };
  },
  populate(workspace) {
    const { isLegacy, movedHoursAgo } = workspace.options;
    grantScope(workspace.accounts, isLegacy ? AccountsScope.AccessToLegacyProducts : AccountsScope.AccessToZideVazOnly);
    if (movedHoursAgo !== undefined) markAsMigrated(workspace, movedHoursAgo);
  },
  createLive: () => ({ signIns: createSignIns() }),
};
