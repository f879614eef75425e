/*
 * Builds the tree of entries that the configuration store is used for, each leaf pairing a plain
 * name with an id specific to the environment. The nesting serves the calling code alone: no group
 * name gets into an id, so two leaves with the same name would share one stored value even in
 * different groups. Lookups compare `KEY_ID`, while `NAME` only accompanies an entry that is added
 * to the cache.
 */
import type { Environment } from "@/foundation/config/config.types";

/** A store entry's name in the service and the id it is written under. */
export interface StoreKey {
  KEY_ID: string;
  NAME: string;
}

/** Each environment has its own keys, so that a value of one is never taken for that of another. */
export function createStoreKeys(environment: Environment) {
  // For an environment called `test`, `key("report-views")` gives the id `test-report-views` and
  // the name `report-views`. Changing such a string points to another entry, and what users have
  // saved under the former id is no longer found.
  const key = (name: string): StoreKey => ({ KEY_ID: `${environment}-${name}`, NAME: name });
  return {
    APP_CORE: {
      HELP: {
        ONBOARDING_TOOLTIP_SEEN: key("help-onboarding-tooltip-seen"),
        CHAT_PROMOTION_SEEN: key("help-chat-promotion-seen"),
      },
      WINS_COUNTER: { METRIC: key("wins-counter-metric") },
    },
    SETUP: {
      AI_AGENT_ACTIVATION_MODAL: { CLOSED: key("ai-agent-activation-modal-closed") },
      INSTALL_CODE_ALERT: { CLOSED: key("install-code-alert-closed") },
    },
    GROWTH: {
      AI_AGENT: {
        SEEN_TABS: key("ai-agent-seen-tabs"),
        LAUNCH_GUIDE_COMPLETED_STEPS: key("ai-agent-launch-guide-completed-steps"),
      },
    },
    INBOX: {
      NAVIGATION: { SECTIONS_ORDER: key("inbox-sections-order") },
      VIEWS: { ARCHIVES: key("archive-views"), SHARED_ARCHIVES: key("shared-archive-views") },
      CHATS: { PLUS_BUTTON_CUSTOM_FORMS_TOOLTIP_SEEN: key("custom-forms-tooltip-seen") },
      TICKETS: { SKILLS_ONBOARDING_TOOLTIP_SEEN: key("ticket-skills-tooltip-seen") },
    },
    REPORTS: {
      SAVED_VIEWS: { LIST: key("report-views") },
      OVERVIEW: { SECTIONS: key("reports-overview-sections") },
    },
    CUSTOMERS: {
      REAL_TIME: { COLUMNS: key("traffic-columns"), OPPORTUNITY_CAPTURE: key("opportunity-capture") },
      FIELDS: { KEY_DETAILS_SEEN: key("key-details-onboarding-seen") },
      CAMPAIGNS: { ONBOARDING_SEEN: key("campaigns-onboarding-seen") },
    },
    DESKTOP_APP: { LAST_USED_AT: key("desktop-app-last-used-at") },
  };
}
