/** Every key that the page keeps in local or session storage, so that no two parts of it collide. */
export const StorageKeys = {
  AUTH: {
    TOKENS: "ruxo.auth.tokens",
    PKCE_VERIFIER: "ruxo.auth.pkce-verifier",
    REDIRECT: "ruxo.auth.redirect",
    AUTH_MODE: "ruxo.auth.mode",
    REDIRECT_GUARD: "ruxo.auth.redirect-guard",
    HANDOFF_PARAMS: "ruxo.auth.handoff-params",
  },
  ATTRIBUTION: {
    LOCAL: "ruxo.attribution.local",
    LOCAL_TIMESTAMP: "ruxo.attribution.local-time",
    SESSION: "ruxo.attribution.session",
    SESSION_TIMESTAMP: "ruxo.attribution.session-time",
    REPORTED: "ruxo.attribution.reported",
  },
  HELP_HINTS: "ruxo.help.hints",
  CHECKLIST_PILL_HINT: "ruxo.checklist-pill-hint",
  AI_AGENT_NOTICE_DISMISSED: "ruxo.ai-agent-notice.dismissed",
  DEBUG: { DEVTOOLS: "ruxo.debug.devtools" },
  SETUP: {
    SIGN_UP_COMPLETED: "ruxo.setup.sign-up-completed",
    /** Followed by the id of the organization and the name of the entry. */
    WIZARD: "ruxo.setup",
  },
  GOOGLE_FORWARDING_VERIFICATION: "ruxo.google-forwarding-verification",
  LEGACY_INTEGRATION_MIGRATION_GATE: { DISMISSED: "ruxo.legacy-integration-migration-gate.dismissed" },
  STORES: {
    THEME: "ruxo.theme",
    SIDE_NAV: "ruxo.side-nav",
    INBOX_CHATS: "ruxo.inbox-chats",
    INBOX_NAVIGATION: "ruxo.inbox-navigation",
    INBOX_DRAWER: "ruxo.inbox-drawer",
    ONBOARDING_MODALS: "ruxo.onboarding-modals",
    INBOX_TICKETS: "ruxo.inbox-tickets",
    PREFERENCES: { NOTIFICATIONS: "ruxo.preferences.notifications" },
    CUSTOMERS_NOTIFICATIONS: "ruxo.customers-notifications",
    SUGGESTED_CAMPAIGN: "ruxo.suggested-campaign",
    REPORTS_NOTIFICATIONS: "ruxo.reports-notifications",
    REPORTS_NAVIGATION: "ruxo.reports-navigation",
    SECTION_NAVIGATION: "ruxo.section-navigation",
    REPORTS_PREFERENCES: "ruxo.reports-preferences",
    TOP_BAR_NOTIFICATIONS: "ruxo.top-bar-notifications",
    DETAIL_PANELS: "ruxo.detail-panels",
    UI_PREFERENCES: "ruxo.ui-preferences",
    TEAMS: "ruxo.teams",
    SETTINGS: "ruxo.settings",
    MOBILE_APP_PROMO_BANNER: "ruxo.mobile-app-promo-banner",
    DESKTOP_APP_ALERT: "ruxo.desktop-app-alert",
    MOBILE_APP_ALERT: "ruxo.mobile-app-alert",
    NO_CHANNELS_ALERT: "ruxo.no-channels-alert",
    EMAIL_FORWARDING_ALERT: "ruxo.email-forwarding-alert",
    MANUAL_ROUTING_ALERT: "ruxo.manual-routing-alert",
    AI_KNOWLEDGE_MISSING_ALERT: "ruxo.ai-knowledge-missing-alert",
    AI_NOT_ACCEPTING_CHATS_ALERT: "ruxo.ai-not-accepting-chats-alert",
    AI_FINISH_ONBOARDING_ALERT: "ruxo.ai-finish-onboarding-alert",
    BUSINESS_DOMAIN_ALERT: "ruxo.business-domain-alert",
    TICKET_RULES_ALERT: "ruxo.ticket-rules-alert",
    INVITE_TEAMMATES_ALERT: "ruxo.invite-teammates-alert",
    ADDITIONAL_CHANNELS_ALERT: "ruxo.additional-channels-alert",
    CHAT_FOOTER_AI_AGENT_ALERT: "ruxo.chat-footer-ai-agent-alert",
    STORE_ALERTS: "ruxo.store-alerts",
    ALERTS_STRIP: "ruxo.alerts-strip",
    MIGRATION_INFO: "ruxo.migration-info",
    AUTOMATIONS_PLAYBOOK: "ruxo.automations.playbook",
    AGENTS_CUSTOM_SKILLS: "ruxo.agents.custom-skills",
    AGENTS_GET_ORDER_STATUS_BADGE: "ruxo.agents.get-order-status-badge",
    SPOTLIGHT_RECENT_SEARCHES: "ruxo.spotlight-recent-searches",
    PRODUCT_UPDATES: "ruxo.product-updates",
    CONTACTS_VIEW: "ruxo.contacts-view",
    LAUNCH_GUIDE_BANNER: "ruxo.launch-guide-banner",
    UNSAVED_TEXTS: "ruxo.unsaved-texts",
  },
  META: {
    FERNHOLT_DEVICE_ID: "ruxo.meta.fernholt-device-id",
    ACCOUNT_ID: "ruxo.meta.account-id",
    CART_DISPLAYED: "ruxo.cart-displayed",
    ENTRANCE_SOURCE: "ruxo.meta.entrance-source",
  },
} as const;

/** Parses a stored JSON string; null, with a warning, if it is invalid. */
export function parseJsonSafe<T>(text: string | null | undefined): T | null {
  // A missing record and an empty string both end here with null and no warning, so a key that was
  // never written stays silent and only damaged text is reported. `Storage.getItem` gives null for
  // an absent key, which is why createStoresStorage can pass its result straight in.
  if (!text) return null;
  try {
    // T is a promise by the caller and not a check: `JSON.parse` returns whatever the text holds.
    // The text `[1]` comes back as an array even if T is an object type, and the text `null` comes
    // back as null without a warning. A caller that relies on the shape has to test it, as `read`
    // in createStoresStorage does.
    return JSON.parse(text);
  } catch {
    // Reached only when parsing throws, for example on the cut-off text `{`. The warning carries
    // the raw text, since the key is not known here.
    console.warn("Failed to parse JSON", text);
    // Null therefore stands for absent, empty, malformed and a literal `null` alike, and the
    // result alone does not tell them apart. The record itself stays in storage, so removing or
    // replacing it is up to the caller: getEntranceSource clears it, while the stores keep it
    // until their next write.
    return null;
  }
}
