/*
 * Names the scopes and roles of the accounts service and decides whether a user's role in a
 * product meets a requirement. `permissionChecker` fixes the product and the requirement; the
 * predicate it returns looks up the user's entry for that product. In products with ranks, a table
 * lists the roles that satisfy each requirement. In other products the role must equal the
 * requirement.
 */
import { Product } from "./products/products";

/**
 * Use these constants rather than building a scope from its key, since the two can differ in
 * wording: `AccessToZideVazOnly` is "accounts:access-to-ruxoapp-only".
 */
export const AccountsScope = {
  ManageOrganization: "accounts:manage-organization",
  ManageApi: "accounts:manage-api",
  ManageWebhooks: "accounts:manage-webhooks",
  ManageLegacyWebhooks: "accounts:manage-legacy-webhooks",
  ManageAccounts: "accounts:manage-accounts",
  ManageMyProduct: "accounts:manage-my-product",
  ManageLoginMethod: "accounts:manage-login-method",
  ManageInvitationSettings: "accounts:manage-invitation-settings",
  ManageCompanyDetails: "accounts:manage-company-details",
  ManageQuintaroApplications: "accounts:manage-quintaro-applications",
  ViewQuintaroTeammates: "accounts:read-quintaro-teammates",
  ManageQuintaroTeammates: "accounts:manage-quintaro-teammates",
  PerformQuintaroInvitations: "accounts:perform-quintaro-invitations",
  ManageQuintaroTeammateRole: "accounts:manage-quintaro-teammate-role",
  /** The only role name that the service spells in the plural. */
  ManageFernholtTeammateRole: "accounts:manage-fernholt-teammates-role",
  ManageFernholtTeammates: "accounts:manage-fernholt-teammates",
  PerformFernholtInvitations: "accounts:perform-fernholt-invitations",
  ManageFernholtApplications: "accounts:manage-fernholt-applications",
  ManageMirroweTeammateRole: "accounts:manage-mirrowe-teammate-role",
  PerformMirroweInvitations: "accounts:perform-mirrowe-invitations",
  AccessToZideVaz: "accounts:access-to-zidevaz",
  AccessToZideVazOnly: "accounts:access-to-ruxoapp-only",
  AccessToLegacyProducts: "accounts:access-to-legacy-products",
  LegacyAccessToZideVaz: "accounts:legacy-access-to-zidevaz",
  ViewTeammates: "accounts:view-teammates",
  ManageTeammates: "accounts:manage-teammates",
  ManageZideVazTeammates: "accounts:manage-ruxoapp-teammates",
  PerformZideVazInvitations: "accounts:perform-ruxoapp-invitations",
  PerformZideVazInvitationReminders: "accounts:perform-ruxoapp-invitation-reminders",
  ManageAvatar: "accounts:manage-avatar",
  ViewAdminChecklistSteps: "accounts:view-admin-checklist-steps",
  ViewOwnerSetupSteps: "accounts:view-owner-setup-steps",
  ViewAdminSetupSteps: "accounts:view-admin-setup-steps",
  ManageAiAgents: "accounts:manage-ai-agents",
  ManageOpportunitySettings: "accounts:manage-opportunity-settings",
  DeleteKnowledgeSources: "accounts:delete-knowledge-sources",
  WidgetConfiguration: "accounts:widget-configuration",
} as const;
export type AccountsScope = (typeof AccountsScope)[keyof typeof AccountsScope];

/**
 * Some values differ from their keys: `Admin` is "administrator" and `Agent` is "normal".
 */
export const AccountRole = {
  Owner: "owner",
  ViceOwner: "viceowner",
  Admin: "administrator",
  Agent: "normal",
  Member: "member",
  Editor: "editor",
  Viewer: "viewer",
  Inviter: "inviter",
  /** No role in that product. */
  NoRole: "norole",
} as const;
export type AccountRole = (typeof AccountRole)[keyof typeof AccountRole];

export interface ProductRole {
  role: AccountRole;
  /** The person's access to the product is suspended. */
  inactive?: boolean;
}

/** A user's role in each product. No entry means no access to that product. */
export type RolesByProduct = Partial<Record<Product, ProductRole>>;

/** The minimum role that a check requires; higher roles satisfy it too. */
export const RoleRequirement = {
  Owner: AccountRole.Owner,
  Admin: AccountRole.Admin,
  Agent: AccountRole.Agent,
  /** Any role that works with the product. Inviters can only invite others. */
  Member: AccountRole.Member,
} as const;
export type RoleRequirement = (typeof RoleRequirement)[keyof typeof RoleRequirement];

const { Owner, ViceOwner, Admin, Agent, Member, Editor, Viewer } = AccountRole;

/**
 * The check only tests membership and knows no order, so each list has to name every role that
 * satisfies its requirement. An Editor meets Member but not Agent. Inviter and NoRole are in no
 * list, so they meet nothing in a product with ranks.
 */
const SATISFYING_ROLES: Record<RoleRequirement, AccountRole[]> = {
  [RoleRequirement.Owner]: [Owner],
  [RoleRequirement.Admin]: [Owner, ViceOwner, Admin],
  [RoleRequirement.Agent]: [Owner, ViceOwner, Admin, Agent],
  [RoleRequirement.Member]: [Owner, ViceOwner, Admin, Agent, Member, Editor, Viewer],
};

/**
 * A product left out of this list gets the exact comparison: there an Owner fails a check for
 * Admin, because "owner" isn't "administrator".
 */
const PRODUCTS_WITH_RANKS: Product[] = [Product.Quintaro, Product.Fernholt, Product.Mirrowe, Product.ZideVaz];

/** Creates a predicate for whether roles meet the requirement in a product. Suspended users meet none in chats. */
export function permissionChecker(product: Product, requirement: RoleRequirement) {
  return ({ roles }: { roles: RolesByProduct }): boolean => {
    const entry = roles[product];
    // Without an entry even the Member requirement fails.
    if (!entry) return false;
    if (!PRODUCTS_WITH_RANKS.includes(product)) return entry.role === requirement;
    // Has to come before the table, which looks at the role alone: a suspended Owner of Quintaro
    // would otherwise pass. In other products `inactive` has no effect here.
    if (product === Product.Quintaro && entry.inactive) return false;
    return SATISFYING_ROLES[requirement].includes(entry.role);
  };
}
