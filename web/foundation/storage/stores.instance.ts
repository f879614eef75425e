/*
 * Builds a pair of get and set methods for each named store over one `Storage`, with records kept
 * as JSON objects. A table from store name to storage key drives the method names, their types and
 * the listener for changes in other tabs. Reads turn a missing or damaged record into an empty
 * object, and failed writes end in a warning.
 */
import { singleton } from "../config/singleton";
import { parseJsonSafe, StorageKeys } from "./json";

const { STORES } = StorageKeys;

/**
 * The property name becomes part of the method names and the value is the key in storage.
 * `CommandPalette`, for instance, gives getCommandPaletteStoreData over the recent searches
 * record. Changing a value leaves records saved under the old key unread.
 */
const STORE_KEYS = {
  Theme: STORES.THEME,
  SideNav: STORES.SIDE_NAV,
  SectionNavigation: STORES.SECTION_NAVIGATION,
  UiPreferences: STORES.UI_PREFERENCES,
  CommandPalette: STORES.SPOTLIGHT_RECENT_SEARCHES,
  ProductUpdates: STORES.PRODUCT_UPDATES,
  InboxChats: STORES.INBOX_CHATS,
  InboxTickets: STORES.INBOX_TICKETS,
  InboxNavigation: STORES.INBOX_NAVIGATION,
  InboxDrawer: STORES.INBOX_DRAWER,
  OnboardingModals: STORES.ONBOARDING_MODALS,
  DetailPanels: STORES.DETAIL_PANELS,
  Teams: STORES.TEAMS,
  Settings: STORES.SETTINGS,
  PreferencesNotifications: STORES.PREFERENCES.NOTIFICATIONS,
  CustomersNotifications: STORES.CUSTOMERS_NOTIFICATIONS,
  SuggestedCampaign: STORES.SUGGESTED_CAMPAIGN,
  ReportsNavigation: STORES.REPORTS_NAVIGATION,
  ReportsNotifications: STORES.REPORTS_NOTIFICATIONS,
  ReportsPreferences: STORES.REPORTS_PREFERENCES,
  MobileAppAlert: STORES.MOBILE_APP_ALERT,
  MobileAppPromoBanner: STORES.MOBILE_APP_PROMO_BANNER,
  DesktopAppAlert: STORES.DESKTOP_APP_ALERT,
  NoChannelsAlert: STORES.NO_CHANNELS_ALERT,
  EmailForwardingAlert: STORES.EMAIL_FORWARDING_ALERT,
  ManualRoutingAlert: STORES.MANUAL_ROUTING_ALERT,
  AiKnowledgeMissingAlert: STORES.AI_KNOWLEDGE_MISSING_ALERT,
  AiNotAcceptingChatsAlert: STORES.AI_NOT_ACCEPTING_CHATS_ALERT,
  AiFinishOnboardingAlert: STORES.AI_FINISH_ONBOARDING_ALERT,
  BusinessDomainAlert: STORES.BUSINESS_DOMAIN_ALERT,
  TicketRulesAlert: STORES.TICKET_RULES_ALERT,
  InviteTeammatesAlert: STORES.INVITE_TEAMMATES_ALERT,
  AdditionalChannelsAlert: STORES.ADDITIONAL_CHANNELS_ALERT,
  ChatFooterAiAgentAlert: STORES.CHAT_FOOTER_AI_AGENT_ALERT,
  StoreAlerts: STORES.STORE_ALERTS,
  AlertsStrip: STORES.ALERTS_STRIP,
  AutomationsPlaybook: STORES.AUTOMATIONS_PLAYBOOK,
  AgentsCustomSkills: STORES.AGENTS_CUSTOM_SKILLS,
  AgentsGetOrderStatusBadge: STORES.AGENTS_GET_ORDER_STATUS_BADGE,
  ContactsView: STORES.CONTACTS_VIEW,
  LaunchGuideBanner: STORES.LAUNCH_GUIDE_BANNER,
  UnsavedTexts: STORES.UNSAVED_TEXTS,
} as const;

export type StoreName = keyof typeof STORE_KEYS;

/**
 * These name patterns must match the strings built in createStoresStorage, because the cast there
 * hides any difference from the type checker.
 */
type StoreReaders = { [Name in StoreName as `get${Name}StoreData`]: <Data extends object>() => Partial<Data> };
type StoreWriters = { [Name in StoreName as `set${Name}StoreData`]: (data: object) => void };

/** Reads and writes the persisted client stores. Reads never return null. */
export interface StoresStorage extends StoreReaders, StoreWriters {
  getTopBarNotificationData: <Data extends object>() => Record<string, Data>;
  setTopBarNotificationData: (data: object) => void;
}

export function createStoresStorage(persistentStorage: Storage): StoresStorage {
  const read = (key: string) => {
    const record = parseJsonSafe<object>(persistentStorage.getItem(key));
    // Arrays and null also have the type "object", so both are ruled out by name. Callers can then
    // spread the result over their defaults. The fields inside are not checked.
    return typeof record === "object" && record !== null && !Array.isArray(record) ? record : {};
  };
  const write = (key: string, data: object) => {
    try {
      // Both steps sit inside the `try`: `setItem` throws when the quota is exceeded, and
      // `JSON.stringify` throws on circular data.
      persistentStorage.setItem(key, JSON.stringify(data));
    } catch (error) {
      // A full or forbidden storage must not stop the change on screen.
      console.warn(`Failed to save ${key}`, error);
    }
  };
  // Each store yields two entries, which flatMap puts into one flat list for Object.fromEntries.
  const pairs = Object.entries(STORE_KEYS).flatMap(([name, key]) => [
    [`get${name}StoreData`, () => read(key)],
    [`set${name}StoreData`, (data: object) => write(key, data)],
  ]);
  return {
    ...(Object.fromEntries(pairs) as StoreReaders & StoreWriters),
    // Written out by hand because its name lacks the "Store" part and its result is a record of
    // entries by key.
    getTopBarNotificationData: <Data extends object>() => read(STORES.TOP_BAR_NOTIFICATIONS) as Record<string, Data>,
    setTopBarNotificationData: (data) => write(STORES.TOP_BAR_NOTIFICATIONS, data),
  };
}

export const storesStorage = singleton(() => createStoresStorage(localStorage));

/** Calls the listener whenever another tab has written the store's record, for as long as the page lives. */
export function onStoreDataChange(name: StoreName, listener: () => void): void {
  // The optional call skips the subscription where the global object has no addEventListener, such
  // as outside a browser.
  globalThis.addEventListener?.("storage", ({ key }) => {
    if (key === STORE_KEYS[name]) listener();
  });
}
