/*
 * Decides each permission from one PermissionInput, without requests or changing state. Small
 * factories turn a scope, a product or a role requirement into a Rule, and PERMISSION_RULES names
 * the results, joining some of them with a plain and/or. A rule can look at the token's scopes,
 * the user's role per product and the products of the organization. A suspended user fails the
 * member check for chats, yet keeps what rests on scopes alone or on belongsTo. Callers pick a
 * rule by name and call it with the input.
 */
import { AccountsScope, permissionChecker, RoleRequirement, type RolesByProduct } from "../accounts/account-roles";
import { Product } from "../accounts/products/products";

/** The data about the signed-in user from which every permission is derived. */
export interface PermissionInput {
  /**
   * Compared exactly by hasScope, so the names must arrive already split and trimmed.
   */
  scopes: string[];
  /**
   * Keyed by product; no entry means that the user has no role there.
   */
  roles: RolesByProduct;
  /** The organization's products. */
  products: Product[];
}

type Rule = (input: PermissionInput) => boolean;

/**
 * The scope is fixed when the table is built, and the input arrives at each check. The role plays
 * no part here.
 */
const hasScope =
  (scope: AccountsScope): Rule =>
  ({ scopes }) =>
    scopes.includes(scope);

/** True even while the user's access to the product is suspended. */
const belongsTo = (product: Product): Rule => {
  // Made once for each use in the table, not on every check.
  const isMember = permissionChecker(product, RoleRequirement.Member);
  return ({ roles }) => {
    // Only the role is passed on, without the inactive mark. A suspended agent with the role
    // "normal" thus still belongs, whereas isChatMember sees the whole entry and refuses. An
    // inviter is refused by both, and so is a user with no entry.
    const entry = roles[product];
    return entry !== undefined && isMember({ roles: { [product]: { role: entry.role } } });
  };
};

const isChatMember = permissionChecker(Product.Quintaro, RoleRequirement.Member);
const isChatAdmin = permissionChecker(Product.Quintaro, RoleRequirement.Admin);
/**
 * For tickets, a "viewer" passes Member but not Agent, "normal" passes Agent but not Admin, and
 * "owner" passes Admin.
 */
const isTicketMember = permissionChecker(Product.Fernholt, RoleRequirement.Member);
const isTicketAgent = permissionChecker(Product.Fernholt, RoleRequirement.Agent);
const isTicketAdmin = permissionChecker(Product.Fernholt, RoleRequirement.Admin);

/** For what the chat service does: it refuses whoever has no access to chats, or is suspended, whatever their scopes. */
const hasChatScope =
  (scope: AccountsScope): Rule =>
  (input) =>
    isChatMember(input) && hasScope(scope)(input);

/**
 * Asks about the organization, not the user: an inviter without a ticket role passes if the
 * organization has the product.
 */
const hasTickets: Rule = ({ products }) => products.includes(Product.Fernholt);

/**
 * satisfies checks that every entry is a Rule while keeping the literal names as keys. One scope
 * can serve two entries of different strictness: with the scope ManageQuintaroApplications, a
 * suspended chat administrator keeps ManageIntegrations but loses the permission
 * ManageQuintaroApplications.
 */
export const PERMISSION_RULES = {
  AccessToLegacyProducts: hasScope(AccountsScope.AccessToLegacyProducts),
  AccessToZideVaz: hasScope(AccountsScope.AccessToZideVaz),
  AccessToZideVazOnly: hasScope(AccountsScope.AccessToZideVazOnly),
  ManageAccounts: hasScope(AccountsScope.ManageAccounts),
  ManageAiAgents: hasScope(AccountsScope.ManageAiAgents),
  ManageApi: hasScope(AccountsScope.ManageApi),
  ManageAvatar: hasScope(AccountsScope.ManageAvatar),
  ManageCompanyDetails: hasScope(AccountsScope.ManageCompanyDetails),
  ManageFernholtTeammateRole: hasScope(AccountsScope.ManageFernholtTeammateRole),
  ManageFernholtTeammates: hasScope(AccountsScope.ManageFernholtTeammates),
  /** Integrations and marketplace applications belong to the organization, so they need no access to chats. */
  ManageIntegrations: hasScope(AccountsScope.ManageQuintaroApplications),
  ManageInvitationSettings: hasScope(AccountsScope.ManageInvitationSettings),
  ManageLegacyWebhooks: hasChatScope(AccountsScope.ManageLegacyWebhooks),
  ManageLoginMethod: hasScope(AccountsScope.ManageLoginMethod),
  ManageMirroweTeammateRole: hasScope(AccountsScope.ManageMirroweTeammateRole),
  ManageMyProduct: hasScope(AccountsScope.ManageMyProduct),
  ManageQuintaroApplications: hasChatScope(AccountsScope.ManageQuintaroApplications),
  ManageQuintaroTeammateRole: hasChatScope(AccountsScope.ManageQuintaroTeammateRole),
  ManageQuintaroTeammates: hasChatScope(AccountsScope.ManageQuintaroTeammates),
  ManageWebhooks: hasChatScope(AccountsScope.ManageWebhooks),
  ManageZideVazTeammates: hasScope(AccountsScope.ManageZideVazTeammates),
  PerformFernholtInvitations: hasScope(AccountsScope.PerformFernholtInvitations),
  PerformMirroweInvitations: hasScope(AccountsScope.PerformMirroweInvitations),
  PerformQuintaroInvitations: hasScope(AccountsScope.PerformQuintaroInvitations),
  PerformZideVazInvitationReminders: hasScope(AccountsScope.PerformZideVazInvitationReminders),
  PerformZideVazInvitations: hasScope(AccountsScope.PerformZideVazInvitations),
  ViewOnboardingChecklist: hasScope(AccountsScope.ViewAdminChecklistSteps),
  ViewAdminSetupSteps: hasScope(AccountsScope.ViewAdminSetupSteps),
  ViewOwnerSetupSteps: hasScope(AccountsScope.ViewOwnerSetupSteps),
  ViewQuintaroTeammates: hasScope(AccountsScope.ViewQuintaroTeammates),
  ViewTeammates: hasScope(AccountsScope.ViewTeammates),
  WidgetConfiguration: hasChatScope(AccountsScope.WidgetConfiguration),

  MessagingModuleMembership: belongsTo(Product.Quintaro),

  AccessWeeklySummaryEmail: isChatMember,
  ChangeAcceptingChats: isChatMember,
  ManageCannedResponses: isChatMember,
  ManageGreetings: isChatMember,
  ManagePrivateValues: isChatMember,
  MessagingModuleAccess: isChatMember,
  NavigateChats: isChatMember,
  PerformUnbanCustomer: isChatMember,
  ViewBannedCustomers: isChatMember,
  ViewChattingTeams: isChatMember,

  AccessChatTopicsFeedbackBanner: isChatAdmin,
  AccessChatTopicsPromoTooltip: isChatAdmin,
  AccessMetricsBreakdown: isChatAdmin,
  AccessReportExports: isChatAdmin,
  AccessTeammateReports: isChatAdmin,
  ManageAiSummarySettings: isChatAdmin,
  ManageAllGreetings: isChatAdmin,
  ManageAutoEnrichment: isChatAdmin,
  ManageChatBasicRules: isChatAdmin,
  ManageChattingTeams: isChatAdmin,
  ManageGroupProperties: isChatAdmin,
  ManageQuintaroSubscription: isChatAdmin,
  ManageSharedValues: isChatAdmin,
  ManageTrustedDomains: isChatAdmin,
  /** Members may ban too, unless the organization's settings forbid it: see `useCanBanCustomers`. */
  PerformBanCustomer: isChatAdmin,
  TagsAllWrite: isChatAdmin,

  TicketingModuleActivation: hasTickets,
  // Needs both the product in the organization and a role in it: a ticket owner is refused where
  // the organization has only chats. The ticket entries below look at the role alone.
  TicketingModuleAccess: (input) => hasTickets(input) && isTicketMember(input),

  EditOwnEmailNotifications: isTicketMember,
  TicketingModuleMembership: isTicketMember,
  ViewTicketingTeams: isTicketMember,

  CreateTickets: isTicketAgent,
  EditOwnSignature: isTicketAgent,
  ManageTicketingCannedResponses: isTicketAgent,
  ManageTicketingViews: isTicketAgent,
  ManageTickets: isTicketAgent,
  UpdateTickets: isTicketAgent,
  ViewTicketingReports: isTicketAgent,

  CreateDefaultTicketSkills: isTicketAdmin,
  DeleteTickets: isTicketAdmin,
  EditCustomFields: isTicketAdmin,
  EditTeammateEmailNotifications: isTicketAdmin,
  EditTeammateSignature: isTicketAdmin,
  ExportTicketingReports: isTicketAdmin,
  ManageContactForms: isTicketAdmin,
  ManageEmailSettings: isTicketAdmin,
  ManageEmailTemplates: isTicketAdmin,
  ManageOtherTeammatesTicketingSettings: isTicketAdmin,
  ManageSpamSettings: isTicketAdmin,
  ManageTeammateTicketingSettings: isTicketAdmin,
  ManageTicketingRules: isTicketAdmin,
  ManageTicketingSettings: isTicketAdmin,
  ManageTicketingSharedViews: isTicketAdmin,
  ManageTicketingTeams: isTicketAdmin,
  ManageTicketsTags: isTicketAdmin,
  ViewFernholtSettings: isTicketAdmin,

  // One administrator role is enough, in chats or in tickets.
  ManageCustomerFields: (input) => isChatAdmin(input) || isTicketAdmin(input),
  ManageMirrowes: belongsTo(Product.Mirrowe),
  // Either membership will do, so someone suspended in chats still passes through a ticket role.
  ViewCustomers: (input) => isChatMember(input) || isTicketMember(input),
  ViewTeams: (input) => isChatMember(input) || isTicketMember(input),
} satisfies Record<string, Rule>;
