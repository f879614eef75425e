/*
 * Describes the settings screens as one static tree, with top entries and headed groups, where
 * each entry carries its address and the conditions for seeing it. The same entries answer a
 * second question, whether a given address may be opened: `findSettingsItem` picks the entry with
 * the longest matching prefix, and `passesScreenGate` checks that entry's permissions. Seeing an
 * entry and opening its screen can therefore have different rules, and a change to one entry may
 * affect both. Nothing here depends on the viewer; the permission check is passed in by the
 * caller.
 */
import { maxBy } from "es-toolkit";
import { ApiAccessPaths, IntegrationsPaths } from "@/foundation/paths/api-access-paths";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import type { IconComponent } from "@/icons/icon-component";
import { AddTemplate } from "@/icons/lib/AddTemplate";
import { AiAgent } from "@/icons/lib/AiAgent";
import { AiSummary } from "@/icons/lib/AiSummary";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { Apps } from "@/icons/lib/Apps";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { Automation } from "@/icons/lib/Automation";
import { Bell } from "@/icons/lib/Bell";
import { Block } from "@/icons/lib/Block";
import { Building } from "@/icons/lib/Building";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Channels } from "@/icons/lib/Channels";
import { Chart } from "@/icons/lib/Chart";
import { ChatDots } from "@/icons/lib/ChatDots";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { ClipboardCheck } from "@/icons/lib/ClipboardCheck";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { Contact } from "@/icons/lib/Contact";
import { DeviceDesktop } from "@/icons/lib/DeviceDesktop";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Hourglass } from "@/icons/lib/Hourglass";
import { Instagram } from "@/icons/lib/Instagram";
import { Key } from "@/icons/lib/Key";
import { Link } from "@/icons/lib/Link";
import { MessengerMono } from "@/icons/lib/MessengerMono";
import { PersonAdd } from "@/icons/lib/PersonAdd";
import { RosetteDiscountCheck } from "@/icons/lib/RosetteDiscountCheck";
import { ShieldLock } from "@/icons/lib/ShieldLock";
import { Sms } from "@/icons/lib/Sms";
import { Tag } from "@/icons/lib/Tag";
import { TelegramMono } from "@/icons/lib/TelegramMono";
import { TextBlock } from "@/icons/lib/TextBlock";
import { TextFields } from "@/icons/lib/TextFields";
import { Twilio } from "@/icons/lib/Twilio";
import { WhatsAppMono } from "@/icons/lib/WhatsAppMono";
import { World } from "@/icons/lib/World";
import { EnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import type { SettingsGate } from "../access/use-settings-gate";

/** A channel's id is also the id of its status. */
export const SettingsNavigationItemId = {
  NOTIFICATIONS: "notifications",
  DESKTOP_APP: "desktop-app",
  CHANNELS: "channels",
  CHAT_PAGE: "chat-page",
  WEBSITE_WIDGET: "website-widget",
  EMAIL: "email",
  WHATSAPP: "whatsapp",
  FACEBOOK_MESSENGER: "facebook-messenger",
  TWILIO: "twilio",
  INSTAGRAM: "instagram",
  TELEGRAM: "telegram",
  SMS: "sms",
  CHAT_ROUTING: "chat-routing",
  TICKET_RULES: "ticket-rules",
  CANNED_RESPONSES: "canned-responses",
  TAGS: "tags",
  AI_SUMMARY: "ai-summary",
  TICKET_FIELDS: "ticket-fields",
  CHAT_FORMS: "chat-forms",
  CUSTOM_FORMS: "custom-forms",
  PRIVACY_NOTICE: "privacy-notice",
  EMAIL_TEMPLATES: "email-templates",
  CUSTOMER_FIELDS: "customer-fields",
  QUALIFICATION: "qualification",
  CHAT_AVAILABILITY: "chat-availability",
  CHAT_TIMEOUT: "chat-timeout",
  LOGIN: "login",
  INVITATIONS: "invitations",
  TRUSTED_DOMAINS: "trusted-domains",
  COMPANY_DETAILS: "company-details",
  SPAM: "spam",
  BANNED_CUSTOMERS: "banned-customers",
  INTEGRATIONS: "integrations",
  MCP_SERVER: "mcp-server",
  API_ACCESS: "api-access",
  API_USAGE: "api-usage",
} as const;
/**
 * The union of the id strings, under the same name as the object, so one import serves as value
 * and type. An id added to the object joins the union by itself, and an entry with an id that
 * isn't listed there doesn't compile.
 */
export type SettingsNavigationItemId = (typeof SettingsNavigationItemId)[keyof typeof SettingsNavigationItemId];

/** The values are the groups' headings. */
export const SettingsCategory = {
  CHANNELS: "Channels",
  ROUTING: "Routing",
  PRODUCTIVITY: "Productivity",
  CHATS: "Chats",
  TICKETS: "Tickets",
  CUSTOMERS: "Customers",
  INTEGRATIONS: "Integrations",
  SECURITY: "Security",
  ORGANIZATION: "Organization",
} as const;
/**
 * Built from the headings themselves, so rewording a heading changes the type too. Code that
 * refers to a group should use the constant, such as `SettingsCategory.ROUTING`, and not the text.
 */
export type SettingsCategory = (typeof SettingsCategory)[keyof typeof SettingsCategory];

/**
 * One entry together with its conditions. `environmentFlag` and `requiredPermissions` come from
 * `SettingsGate`, while `visibleToMember` and `screenPermissions` are added here. The conditions
 * can be combined: "Chat timeout" is visible to members and still requires access to messaging,
 * and "AI summary" has both a flag and a permission.
 */
export interface SettingsNavigationItem extends SettingsGate {
  /**
   * Each id is used by one entry. For most channels it is also the last part handed to
   * `SettingsPaths.CHANNEL`, so changing such an id changes the address as well. The website
   * widget and Messenger pass their own slugs, "websites" and "messenger", which leaves their ids
   * free of the address.
   */
  id: SettingsNavigationItemId;
  title: string;
  /**
   * Where a click leads. It is kept apart from the prefix below, so that an entry could open on
   * one page and stay active for a wider set of addresses; in this navigation `at` gives both the
   * same value.
   */
  to: string;
  /** The entry is active while the current path starts with this. */
  isActivePrefix: string;
  icon?: IconComponent;
  statusPill?: "soon";
  /** Without it, only administrators see the entry. */
  visibleToMember?: boolean;
  /** What the screen itself asks for, where it lets in more people than see the entry. */
  screenPermissions?: readonly Permission[];
}

/**
 * A heading with its entries. The order on screen is that of the arrays, both for the groups and
 * within one, and not that of the keys in `SettingsCategory`.
 */
export interface SettingsNavigationGroup {
  /**
   * Each category heads one group in the navigation below.
   */
  category: SettingsCategory;
  items: SettingsNavigationItem[];
}

/**
 * The shape of the whole navigation. `listSettingsItems` accepts anything of this shape, so it
 * works on a narrowed copy as well as on the full list.
 */
export interface SettingsNavigation {
  /** Shown above the groups, without a heading. */
  topItems: SettingsNavigationItem[];
  /**
   * A new screen needs an id above and one entry in a group or in `topItems`. Without such an
   * entry `findSettingsItem` can't find its address, unless the prefix of another entry covers it,
   * and `passesScreenGate` then turns everybody away.
   */
  groups: SettingsNavigationGroup[];
}

/**
 * Spread into an entry to set both address fields from one path: `at("/settings/tags")` gives that
 * string as `to` and as `isActivePrefix`. The path has to be in lower case, because
 * `findSettingsItem` lowers the address it is given but compares it with the prefix as written.
 * With a capital letter in it, the entry would never match.
 */
const at = (to: string) => ({ to, isActivePrefix: to });

/** These screens open for everybody, and say themselves who manages them. */
const channelItem = (id: SettingsNavigationItemId, title: string, icon: IconComponent, slug: string = id) => ({
  id,
  title,
  ...at(SettingsPaths.CHANNEL(slug)),
  icon,
  requiredPermissions: [Permission.ManageQuintaroApplications],
  screenPermissions: [],
});

/** Every settings screen, in the order of the navigation. `useVisibleSettingsNavigation` filters it for the viewer. */
export const settingsNavigation: SettingsNavigation = {
  topItems: [
    {
      id: SettingsNavigationItemId.NOTIFICATIONS,
      title: "Notifications",
      ...at(SettingsPaths.NOTIFICATIONS),
      icon: Bell,
    },
    {
      id: SettingsNavigationItemId.DESKTOP_APP,
      title: "Desktop app",
      ...at(SettingsPaths.DESKTOP_APP),
      icon: DeviceDesktop,
      visibleToMember: true,
    },
  ],
  groups: [
    {
      category: SettingsCategory.CHANNELS,
      items: [
        channelItem(SettingsNavigationItemId.CHANNELS, "All channels", Channels),
        channelItem(SettingsNavigationItemId.WEBSITE_WIDGET, "Website widget", ChatModernWindow, "websites"),
        {
          id: SettingsNavigationItemId.EMAIL,
          title: "Email",
          ...at(SettingsPaths.EMAIL),
          icon: EmailLetter,
          requiredPermissions: [Permission.ManageEmailSettings],
        },
        channelItem(SettingsNavigationItemId.CHAT_PAGE, "Chat page", Link),
        channelItem(SettingsNavigationItemId.WHATSAPP, "WhatsApp", WhatsAppMono),
        channelItem(SettingsNavigationItemId.FACEBOOK_MESSENGER, "Messenger", MessengerMono, "messenger"),
        channelItem(SettingsNavigationItemId.TWILIO, "Twilio", Twilio),
        channelItem(SettingsNavigationItemId.INSTAGRAM, "Instagram", Instagram),
        channelItem(SettingsNavigationItemId.TELEGRAM, "Telegram", TelegramMono),
        channelItem(SettingsNavigationItemId.SMS, "SMS", Sms),
      ],
    },
    {
      category: SettingsCategory.ROUTING,
      items: [
        {
          id: SettingsNavigationItemId.CHAT_ROUTING,
          title: "Chat routing",
          ...at(chatRoutingPaths.base),
          icon: ArrowsShuffle,
          requiredPermissions: [Permission.MessagingModuleAccess],
          // Whoever has no chats may ask for them there.
          screenPermissions: [],
        },
        {
          id: SettingsNavigationItemId.TICKET_RULES,
          title: "Ticket rules",
          ...at(ticketRulesPaths.settings),
          icon: Automation,
          requiredPermissions: [Permission.ManageTicketingRules],
        },
      ],
    },
    {
      category: SettingsCategory.PRODUCTIVITY,
      items: [
        {
          id: SettingsNavigationItemId.CANNED_RESPONSES,
          title: "Canned responses",
          ...at(SettingsPaths.CANNED_RESPONSES),
          icon: CannedResponse,
          visibleToMember: true,
        },
        {
          id: SettingsNavigationItemId.TAGS,
          title: "Tags",
          ...at(SettingsPaths.TAGS),
          icon: Tag,
          visibleToMember: true,
        },
        {
          id: SettingsNavigationItemId.AI_SUMMARY,
          title: "AI summary",
          ...at(SettingsPaths.AI_SUMMARY),
          icon: AiSummary,
          environmentFlag: EnvironmentFlag.SummaryLanguageSettings,
          requiredPermissions: [Permission.ManageAiSummarySettings],
        },
      ],
    },
    {
      category: SettingsCategory.CHATS,
      items: [
        {
          id: SettingsNavigationItemId.CHAT_AVAILABILITY,
          title: "Chat availability",
          ...at(SettingsPaths.CHAT_AVAILABILITY),
          icon: ChatDots,
          requiredPermissions: [Permission.ManageChatBasicRules],
        },
        {
          id: SettingsNavigationItemId.CHAT_TIMEOUT,
          title: "Chat timeout",
          ...at(SettingsPaths.CHAT_TIMEOUT),
          icon: Hourglass,
          visibleToMember: true,
          requiredPermissions: [Permission.MessagingModuleAccess],
        },
      ],
    },
    {
      category: SettingsCategory.TICKETS,
      items: [
        {
          id: SettingsNavigationItemId.TICKET_FIELDS,
          title: "Ticket fields",
          ...at(SettingsPaths.TICKET_FIELDS),
          icon: TextFields,
          requiredPermissions: [Permission.ManageTicketingSettings],
        },
        {
          id: SettingsNavigationItemId.EMAIL_TEMPLATES,
          title: "Email templates",
          ...at(SettingsPaths.EMAIL_TEMPLATES),
          icon: TextBlock,
          requiredPermissions: [Permission.ManageEmailTemplates],
        },
      ],
    },
    {
      category: SettingsCategory.CUSTOMERS,
      items: [
        {
          id: SettingsNavigationItemId.CHAT_FORMS,
          title: "Chat forms",
          ...at(SettingsPaths.FORMS),
          icon: ClipboardCheck,
          requiredPermissions: [Permission.ManageGroupProperties],
        },
        {
          id: SettingsNavigationItemId.CUSTOM_FORMS,
          title: "Custom forms",
          ...at(SettingsPaths.CUSTOM_FORMS),
          icon: AddTemplate,
          requiredPermissions: [Permission.ManageContactForms],
        },
        {
          id: SettingsNavigationItemId.CUSTOMER_FIELDS,
          title: "Customer fields",
          ...at(SettingsPaths.CUSTOMER_CUSTOM_FIELDS),
          icon: Contact,
          requiredPermissions: [Permission.ManageCustomerFields],
        },
        {
          id: SettingsNavigationItemId.QUALIFICATION,
          title: "Qualification",
          ...at(SettingsPaths.QUALIFICATION),
          icon: RosetteDiscountCheck,
          requiredPermissions: [Permission.ManageCustomerFields],
        },
        {
          id: SettingsNavigationItemId.PRIVACY_NOTICE,
          title: "Privacy notice",
          ...at(SettingsPaths.PRIVACY_NOTICE),
          icon: ShieldLock,
          requiredPermissions: [Permission.ManageGroupProperties],
        },
      ],
    },
    {
      category: SettingsCategory.INTEGRATIONS,
      items: [
        {
          id: SettingsNavigationItemId.INTEGRATIONS,
          title: "All integrations",
          ...at(IntegrationsPaths.DIRECTORY),
          icon: Apps,
          environmentFlag: EnvironmentFlag.Integrations,
          requiredPermissions: [Permission.ManageIntegrations],
        },
        {
          id: SettingsNavigationItemId.MCP_SERVER,
          title: "MCP server",
          ...at(IntegrationsPaths.MCP),
          icon: AiAgent,
          environmentFlag: EnvironmentFlag.Integrations,
          requiredPermissions: [Permission.ManageIntegrations],
        },
        {
          id: SettingsNavigationItemId.API_ACCESS,
          title: "API access",
          ...at(ApiAccessPaths.BASE),
          icon: CodeBlack,
          visibleToMember: true,
        },
        {
          id: SettingsNavigationItemId.API_USAGE,
          title: "API usage",
          ...at(IntegrationsPaths.API_USAGE),
          icon: Chart,
          environmentFlag: EnvironmentFlag.ApiUsageReports,
          requiredPermissions: [Permission.ManageApi],
        },
      ],
    },
    {
      category: SettingsCategory.SECURITY,
      items: [
        {
          id: SettingsNavigationItemId.LOGIN,
          title: "Login",
          ...at(SettingsPaths.LOGIN),
          icon: Key,
          requiredPermissions: [Permission.ManageLoginMethod],
        },
        {
          id: SettingsNavigationItemId.INVITATIONS,
          title: "Invitations",
          ...at(SettingsPaths.INVITATIONS),
          icon: PersonAdd,
          environmentFlag: EnvironmentFlag.InvitationSettings,
          requiredPermissions: [Permission.ManageInvitationSettings],
        },
        {
          id: SettingsNavigationItemId.TRUSTED_DOMAINS,
          title: "Trusted domains",
          ...at(SettingsPaths.TRUSTED_DOMAINS),
          icon: World,
          requiredPermissions: [Permission.ManageTrustedDomains],
        },
        {
          id: SettingsNavigationItemId.SPAM,
          title: "Spam",
          ...at(SettingsPaths.SPAM),
          icon: AlertSpam,
          requiredPermissions: [Permission.ManageSpamSettings],
        },
        {
          id: SettingsNavigationItemId.BANNED_CUSTOMERS,
          title: "Banned customers",
          ...at(SettingsPaths.BANNED_CUSTOMERS),
          icon: Block,
          requiredPermissions: [Permission.ViewBannedCustomers, Permission.PerformBanCustomer],
          screenPermissions: [Permission.ViewBannedCustomers],
        },
      ],
    },
    {
      category: SettingsCategory.ORGANIZATION,
      items: [
        {
          id: SettingsNavigationItemId.COMPANY_DETAILS,
          title: "Company details",
          ...at(SettingsPaths.COMPANY_DETAILS),
          icon: Building,
          visibleToMember: true,
        },
      ],
    },
  ],
};

/**
 * Flattens the tree in display order, with the top entries first and then each group's entries;
 * the headings are lost. For the full navigation that makes 36 entries, 2 from the top and 34 from
 * the groups. The arrays are new but the entries are the same objects, so changing one would
 * change the navigation itself.
 */
export const listSettingsItems = ({ topItems, groups }: SettingsNavigation): SettingsNavigationItem[] => [
  ...topItems,
  ...groups.flatMap(({ items }) => items),
];

/** The entry that an address belongs to. Like the router, it ignores case. */
export const findSettingsItem = (pathname: string): SettingsNavigationItem | undefined =>
  maxBy(
    listSettingsItems(settingsNavigation).filter(({ isActivePrefix }) =>
      pathname.toLowerCase().startsWith(isActivePrefix),
    ),
    ({ isActivePrefix }) => isActivePrefix.length,
  );

/** Whether somebody with these permissions may open the settings screen at an address. */
export function passesScreenGate(pathname: string, has: (permission: Permission) => boolean): boolean {
  // Searches the full navigation and not what the viewer sees, so a screen can be judged even if
  // its entry is hidden. Where several prefixes fit, the longest wins: with "/a" and "/a/b", the
  // address "/a/b/1" belongs to "/a/b". Pages below a screen share its entry in this way, and thus
  // its permissions. The result is undefined if no prefix fits.
  const item = findSettingsItem(pathname);
  // An address without an entry is refused. `screenPermissions` replaces `requiredPermissions`
  // instead of adding to it, and an empty array counts as given, since `??` only passes over null
  // and undefined. The WhatsApp screen has an empty one and opens for everybody, as `every` is
  // true for no elements. "Banned customers" needs two permissions for its entry but only
  // `ViewBannedCustomers` for its screen. "Tags" sets neither and passes too. Flags and
  // `visibleToMember` aren't consulted, so "Notifications" passes here for a member who doesn't
  // see its entry.
  return item !== undefined && (item.screenPermissions ?? item.requiredPermissions ?? []).every(has);
}
