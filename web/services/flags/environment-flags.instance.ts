/*
 * Declares the page's environment flags by area and offers them to components and other code. Each
 * area is a registry; the registries are merged once while the module loads, so a duplicate name
 * or key stops the import with an error. The merged tables feed environmentFlags, which asks the
 * config service for the environment at the time a flag is evaluated. EnvironmentFlag exposes the
 * keys by constant name, and the hooks read through the same instance.
 */
import { useMemo } from "react";
import { configService } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import {
  createEnvironmentFlagRegistry,
  createEnvironmentFlags,
  defineEnvironmentFlag,
  FlagCondition,
  mergeFlagRegistries,
} from "./define-environment-flags";

/**
 * Short names for the conditions used below. Note that development covers labs and staging too,
 * while labs means labs alone.
 */
const { labs, development, always, never } = FlagCondition;

/**
 * To add a flag, choose a constant name and a key that no other area uses. No definition in this
 * module passes a defaultValue, so each flag falls back to off.
 */
const administration = createEnvironmentFlagRegistry({
  LoginMethodSaml: defineEnvironmentFlag("login-method-saml", always),
  TeammateTeamsSections: defineEnvironmentFlag("teammate-teams-sections", always),
  InvitationMode: defineEnvironmentFlag("invitation-mode", labs),
  DomainWhitelist: defineEnvironmentFlag("domain-whitelist", labs),
  // Only listed: nothing asks for these two.
  Webhooks: defineEnvironmentFlag("webhooks", always),
  OAuthClients: defineEnvironmentFlag("oauth-clients", always),
  InvitationSettings: defineEnvironmentFlag("invitation-settings", labs),
  ApiUsageReports: defineEnvironmentFlag("api-usage-reports", always),
  Integrations: defineEnvironmentFlag("integrations", always),
});

/**
 * Changing a flag from labs to always releases it to production, as a labs flag is off there and
 * in staging.
 */
const onboarding = createEnvironmentFlagRegistry({
  AdoptionAlerts: defineEnvironmentFlag("adoption-alerts", labs),
  OnboardingMigratedChecklist: defineEnvironmentFlag("onboarding-migrated-checklist", always),
  ExploreAiAgents: defineEnvironmentFlag("explore-ai-agents", labs),
  AiAgentActivationModal: defineEnvironmentFlag("ai-agent-activation-modal", always),
});

/**
 * The constant name is what code refers to, while the key is what isEnabled looks up, so the two
 * can be renamed independently.
 */
const automation = createEnvironmentFlagRegistry({
  // Only listed: nothing asks for it.
  PlaybookStartScreen: defineEnvironmentFlag("playbook-start-screen", always),
  TeamsAndTeammatesInSettings: defineEnvironmentFlag("teams-and-teammates-in-settings", always),
  InboxAiAgentReasoning: defineEnvironmentFlag("inbox-ai-agent-reasoning", labs),
  AiAgentPlayground: defineEnvironmentFlag("ai-agent-playground", always),
});

const platform = createEnvironmentFlagRegistry({
  UnifiedTeamsList: defineEnvironmentFlag("unified-teams-list", always),
  // Only listed: nothing asks for it.
  DesignPrototypes: defineEnvironmentFlag("design-prototypes", labs),
  EmailUnsubscribePage: defineEnvironmentFlag("email-unsubscribe-page", labs),
});

/**
 * The development condition keeps a flag out of production only: UpsellRecommendations is on in
 * development, labs and staging.
 */
const commerce = createEnvironmentFlagRegistry({
  UniversalCartMinorUnits: defineEnvironmentFlag("universal-cart-minor-units", always),
  SalesAdvisorXmlProductFeed: defineEnvironmentFlag("sales-advisor-xml-product-feed", always),
  RecentOrders: defineEnvironmentFlag("recent-orders", always),
  SoldForAllOrganizations: defineEnvironmentFlag("sold-for-all-organizations", always),
  AiAgentsSalesSection: defineEnvironmentFlag("ai-agents-sales-section", labs),
  UpsellSkillSettings: defineEnvironmentFlag("upsell-skill-settings", always),
  // Only listed: nothing asks for it.
  UpsellRecommendations: defineEnvironmentFlag("upsell-recommendations", development),
});

const customers = createEnvironmentFlagRegistry({
  // Only listed: nothing asks for it.
  CustomCustomerFieldsSettings: defineEnvironmentFlag("custom-customer-fields-settings", always),
});

/**
 * TicketsNodeEditor uses never, so it stays off even in labs and development; turning it on takes
 * a change of its condition here.
 */
const inbox = createEnvironmentFlagRegistry({
  // Only listed: nothing asks for it.
  ShowAllActiveChats: defineEnvironmentFlag("show-all-active-chats", labs),
  TicketsActionPicker: defineEnvironmentFlag("tickets-action-picker", always),
  /** The second engine of the ticket composer. */
  TicketsNodeEditor: defineEnvironmentFlag("tickets-node-editor", never),
  TicketsInlineTextActions: defineEnvironmentFlag("tickets-inline-text-actions", labs),
  ChatsRichText: defineEnvironmentFlag("chats-rich-text", labs),
  HelpPicker: defineEnvironmentFlag("help-picker", always),
  SummaryLanguageSettings: defineEnvironmentFlag("summary-language-settings", always),
  WorkingHoursTeammateProfile: defineEnvironmentFlag("working-hours-teammate-profile", always),
  TeammatesBulkActions: defineEnvironmentFlag("teammates-bulk-actions", always),
  CustomerRowActions: defineEnvironmentFlag("customer-row-actions", always),
});

const channels = createEnvironmentFlagRegistry({
  SmsNative: defineEnvironmentFlag("sms-native", labs),
});

/**
 * DailySummaryEmailSetting is on in staging but ReportsStaffingPrediction is not, because
 * development includes staging and labs does not.
 */
const reports = createEnvironmentFlagRegistry({
  // Only listed: nothing asks for it.
  ReportsStaffingPrediction: defineEnvironmentFlag("reports-staffing-prediction", labs),
  SummaryEmailSettings: defineEnvironmentFlag("summary-email-settings", always),
  DailySummaryEmailSetting: defineEnvironmentFlag("daily-summary-email-setting", development),
});

const campaigns = createEnvironmentFlagRegistry({
  SmartAndManualCampaigns: defineEnvironmentFlag("smart-and-manual-campaigns", labs),
});

/**
 * Off in every environment, and evaluated without asking for one.
 */
const workflows = createEnvironmentFlagRegistry({
  NativeWorkflowBuilder: defineEnvironmentFlag("native-workflow-builder", never),
});

/**
 * A new area has to be added both here and to EnvironmentFlag below. If it is missing here, its
 * keys have neither a condition nor a default, so isEnabled returns false for them, even for flags
 * declared with always.
 */
const REGISTRIES = [
  administration,
  onboarding,
  automation,
  platform,
  commerce,
  customers,
  inbox,
  channels,
  reports,
  campaigns,
  workflows,
];
/**
 * Runs on import, which makes a clash between two areas visible at once and not when a flag is
 * first read.
 */
const merged = mergeFlagRegistries(REGISTRIES);

/** The feature flags built into the page, by name. */
export const EnvironmentFlag = {
  ...administration.names,
  ...onboarding.names,
  ...automation.names,
  ...platform.names,
  ...commerce.names,
  ...customers.names,
  ...inbox.names,
  ...channels.names,
  ...reports.names,
  ...campaigns.names,
  ...workflows.names,
};
/**
 * The union of the literal keys, such as "sms-native", so a misspelt key fails type checking.
 */
export type EnvironmentFlag = (typeof EnvironmentFlag)[keyof typeof EnvironmentFlag];

/**
 * The detector is a function so that configService is not touched until a labs or development
 * condition needs it. Flags with always or never work without any configuration.
 */
export const environmentFlags = singleton(() =>
  createEnvironmentFlags({ ...merged, environmentDetector: () => configService().getEnvironment() }),
);

/**
 * Evaluated once per key while the component stays mounted. A later change of the environment does
 * not cause a new render or a new value.
 */
export const useEnvironmentFlag = (key: EnvironmentFlag) => useMemo(() => environmentFlags().isEnabled(key), [key]);

/**
 * The empty dependency list keeps the same object between renders, so it can serve as a stable
 * prop or dependency.
 */
export const useAllEnvironmentFlags = () => useMemo(() => environmentFlags().getAllFlags(), []);
