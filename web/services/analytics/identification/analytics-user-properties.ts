/*
 * Builds the set of properties that describes an agent in analytics. The account is indispensable,
 * while a failure of another source costs only the properties that depend on it. Lead status,
 * workspace origin and migration batch are read one after the other, since the batch depends on
 * the origin. Names and e-mail addresses are masked before they enter the result, and a second
 * function extracts the part that holds for the whole organization.
 */
import { pick } from "es-toolkit";
import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "../../accounts/accounts.get";
import type { Account } from "../../accounts/accounts.types";
import { organizationQuery } from "../../accounts/organizations/organizations.get";
import { Product } from "../../accounts/products/products";
import { getOrganizationId } from "../../accounts/products/roles-by-product";
import { ClientType, getClientId } from "../../configuration/properties/client-types";
import { licensePropertiesQuery } from "../../configuration/properties/properties.list-license";
import { AgentAppPropertyName } from "../../configuration/properties/property-names";
import { ensureLegacyProducts } from "../../onboarding/legacy-products.get";
import { checkPermission, Permission } from "../../permissions/permissions";
import { websitesListQuery } from "../../websites/websites.get";
import { detectExtensions } from "./detect-extensions";

/** `whitelisted` workspaces still use the older products, `migrated` ones have left them. */
type UserType = "migrated" | "native" | "whitelisted";

/** An agent's analytics properties. If one source fails, only its properties are missing. */
export interface AnalyticsUserProperties {
  account_id: string;
  email_anonymized: string;
  company_name_anonymized: string;
  organization_id?: string;
  account_created_at?: string;
  role?: string;
  is_qualified_lead?: boolean;
  user_type?: UserType;
  migrated_at?: string;
  current_migration_batch?: boolean;
  migration_batch_name?: string;
  detected_extensions: string[];
}

/** Keeps the length and the first letter of each word: ann@shop.example becomes a**@s***.e******. */
function anonymize(text: string): string {
  // The lookbehind checks the original text, so replaced characters still count as letters.
  // Anything else starts a new word: "Ann2 Co" becomes "A*** C*". The u flag is required for
  // \p{L}, which covers letters of all scripts.
  return text.replace(/(?<=[\p{L}\d])[\p{L}\d]/gu, "*");
}

/**
 * The names serve only the warning. An empty object lets the caller spread the result without
 * checking for failure.
 */
async function orOmit<Result extends object>(names: string, read: () => Promise<Result>): Promise<Result | object> {
  try {
    return await read();
  } catch (error) {
    console.warn(`${names} will be omitted from the analytics user:`, error);
    return {};
  }
}

function getAccountFields(account: Account) {
  return {
    organization_id: getOrganizationId(account),
    account_created_at: account.created_at,
    role: account.roles.find(({ product }) => product === Product.ZideVaz)?.role,
  };
}

async function readLead() {
  const { pages } = await queryClient().fetchInfiniteQuery(websitesListQuery);
  const websites = pages[0]?.websites.results ?? [];
  // No websites gives false, whereas a failed request leaves the property out altogether.
  return { is_qualified_lead: websites.some((website) => website.first_activity_date) };
}

/**
 * Converts to UTC, so 12:00+02:00 becomes 10:00Z. toISOString throws on an invalid date; catching
 * that here keeps user_type, which orOmit would otherwise drop as well.
 */
function toUtc(time: string | undefined): { migrated_at?: string } {
  if (!time) return {};
  try {
    return { migrated_at: new Date(time).toISOString() };
  } catch (error) {
    console.warn("migrated_at will be omitted from the analytics user:", error);
    return {};
  }
}

async function readOrigin(): Promise<{ user_type: UserType; migrated_at?: string }> {
  const [isOwnCustomer, { legacy_products, created_at }] = await Promise.all([
    checkPermission(Permission.AccessToZideVazOnly),
    ensureLegacyProducts(),
  ]);
  const wasMoved = legacy_products.length > 0;
  const moved = wasMoved ? "migrated" : "native";
  // With the ZideVaz-only permission, a workspace with legacy products is "migrated" and one
  // without is "native". Without the permission it is "whitelisted", whatever its products.
  // Spreading false adds nothing, so migrated_at is absent when there are no legacy products.
  return { user_type: isOwnCustomer ? moved : "whitelisted", ...(wasMoved && toUtc(created_at)) };
}

async function readMigrationBatch() {
  const namespace = getClientId(ClientType.AGENT_APP);
  // Without a client id or the messaging permission there is nothing to look up, so both batch
  // properties are left out.
  if (!namespace || !(await checkPermission(Permission.MessagingModuleAccess))) return {};
  const properties = (await licensePropertiesQuery.ensure({ namespace }))[namespace] ?? {};
  const isCurrent = properties[AgentAppPropertyName.CURRENT_MIGRATION_BATCH];
  const name = properties[AgentAppPropertyName.MIGRATION_BATCH_NAME];
  // The flag may be stored as a boolean or as the text "1"; any other value, including a missing
  // one, counts as false. An empty batch name is omitted.
  return {
    current_migration_batch: isCurrent === true || isCurrent === "1",
    ...(typeof name === "string" && name !== "" && { migration_batch_name: name }),
  };
}

/** Null when not even the account can be read. */
export async function computeAnalyticsUserProperties(): Promise<AnalyticsUserProperties | null> {
  // allSettled keeps the account usable when the organization request fails; Promise.all would
  // lose both.
  const [account, organization] = await Promise.allSettled([accountQuery.ensure(), organizationQuery.ensure()]);
  if (account.status === "rejected") {
    logError("Failed to read the account for analytics:", account.reason);
    return null;
  }
  if (organization.status === "rejected") {
    console.warn("company_name_anonymized will be empty in the analytics user:", organization.reason);
  }
  const { account_id, email } = account.value;
  const company = organization.status === "fulfilled" ? organization.value.company?.name : undefined;

  try {
    const lead = await orOmit("is_qualified_lead", readLead);
    const origin: { user_type?: UserType } = await orOmit("user_type and migrated_at", readOrigin);
    const batchNames = "current_migration_batch and migration_batch_name";
    // Only whitelisted workspaces need the lookup; native and migrated ones get false without a
    // request. If the origin could not be read, batch is undefined and spreading it adds nothing,
    // so the state stays unknown instead of being reported as false.
    const batch =
      origin.user_type === "whitelisted"
        ? await orOmit(batchNames, readMigrationBatch)
        : origin.user_type && { current_migration_batch: false };
    return {
      account_id,
      email_anonymized: anonymize(email),
      company_name_anonymized: anonymize(company ?? ""),
      ...getAccountFields(account.value),
      ...lead,
      ...origin,
      ...batch,
      detected_extensions: detectExtensions(),
    };
  } catch (error) {
    // The optional sources already handle their own errors, so this covers the remaining steps,
    // such as masking and extension detection.
    logError("Failed to compute the analytics user:", error);
    return null;
  }
}

/** The properties shared by everybody in the organization. */
export function getOrganizationProperties(user: AnalyticsUserProperties): Partial<AnalyticsUserProperties> {
  const properties = pick(user, [
    "company_name_anonymized",
    "is_qualified_lead",
    "user_type",
    "migrated_at",
    "current_migration_batch",
    "migration_batch_name",
  ]);
  // Removes unknown values but keeps false: an empty company name disappears, while
  // is_qualified_lead: false stays.
  return Object.fromEntries(Object.entries(properties).filter(([, value]) => value !== undefined && value !== ""));
}
