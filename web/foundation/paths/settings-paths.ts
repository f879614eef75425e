/*
 * Collects the paths of the settings screens in one object, mostly as strings that are put
 * together once when the module loads. Screens for a single record are functions that take its id.
 * Two entries are getters instead, because they lead to another application whose address comes
 * from the configuration.
 */
import { getConfig } from "../config/config.instance";
import { pathSegment } from "../http/join-url";
import { AppPaths } from "./location-paths";

const ROOT = AppPaths.settings.base;
const WEBSITES = `${ROOT}/websites`;
const TICKET_FIELDS = `${ROOT}/tickets/ticket-fields`;
/**
 * Taken from AppPaths as a complete path, so unlike the constants above it doesn't follow a change
 * of the settings base by itself.
 */
const CUSTOMER_CUSTOM_FIELDS = AppPaths.settings.customerFields;

export const SettingsPaths = {
  ROOT,
  COMPANY_DETAILS: `${ROOT}/company-details`,
  CHANNELS: `${ROOT}/channels`,
  // The slug goes directly below the settings root, not below CHANNELS: "email" gives
  // "/settings/email", the same path as EMAIL.
  CHANNEL: (slug: string) => `${ROOT}/${slug}`,
  CHAT_PAGE: `${ROOT}/chat-page`,
  NOTIFICATIONS: `${ROOT}/notifications`,
  CHAT_TIMEOUT: `${ROOT}/chats/chat-timeout`,
  CHAT_AVAILABILITY: `${ROOT}/chat-availability`,

  FORMS: `${ROOT}/forms`,
  FORMS_PRE_CHAT: `${ROOT}/forms/pre-chat`,
  FORMS_POST_CHAT: `${ROOT}/forms/post-chat`,
  FORMS_NO_RESPONSE: `${ROOT}/forms/no-response`,
  FORMS_OFFLINE: `${ROOT}/forms/offline`,
  CUSTOM_FORMS: `${ROOT}/custom-forms`,
  NEW_CUSTOM_FORM: `${ROOT}/custom-forms/new`,
  // The closing "edit" keeps this apart from NEW_CUSTOM_FORM: even a form whose id is "new" gets a
  // longer path than the screen for adding one.
  EDIT_CUSTOM_FORM: (id: string) => `${ROOT}/custom-forms/${pathSegment(id)}/edit`,

  TAGS: `${ROOT}/tags`,
  TAGS_CHAT: `${ROOT}/tags/chat`,
  TAGS_TICKET: `${ROOT}/tags/ticket`,
  CANNED_RESPONSES: `${ROOT}/canned-responses`,
  CANNED_RESPONSES_CHAT: `${ROOT}/canned-responses/chat`,
  CANNED_RESPONSES_TICKET: `${ROOT}/canned-responses/ticket`,
  AI_SUMMARY: `${ROOT}/ai-summary`,
  DESKTOP_APP: `${ROOT}/desktop-app`,

  TICKET_FIELDS,
  ADD_TICKET_FIELD: `${TICKET_FIELDS}/add`,
  // Built on the shared TICKET_FIELDS constant, so the list, the add screen and this one move
  // together.
  EDIT_TICKET_FIELD: (id: string) => `${TICKET_FIELDS}/${pathSegment(id)}/edit`,
  EMAIL_TEMPLATES: `${ROOT}/tickets/email-templates`,

  BANNED_CUSTOMERS: `${ROOT}/security/banned-customers`,
  TRUSTED_DOMAINS: `${ROOT}/security/trusted-domains`,
  INVITATIONS: `${ROOT}/security/invitations`,
  LOGIN: `${ROOT}/security/login`,
  SPAM: `${ROOT}/security/spam`,
  SPAM_TRUSTED: `${ROOT}/security/spam/trusted`,
  SPAM_BLOCKED: `${ROOT}/security/spam/blocked`,

  CUSTOMER_CUSTOM_FIELDS,
  ADD_CUSTOMER_CUSTOM_FIELD: `${CUSTOMER_CUSTOM_FIELDS}/add`,
  EDIT_CUSTOMER_CUSTOM_FIELD: (id: string) => `${CUSTOMER_CUSTOM_FIELDS}/${pathSegment(id)}/edit`,
  QUALIFICATION: `${ROOT}/customers/qualification`,
  PRIVACY_NOTICE: `${ROOT}/customers/privacy-notice`,

  WEBSITES,
  INSTALL_CODE: `${WEBSITES}/install-code`,
  SUCCESS: `${WEBSITES}/install-code/success`,
  CHECK_STATUS: `${WEBSITES}/check-status`,
  CHECK_STATUS_SUCCESS: `${WEBSITES}/install-code/success`,
  ADD_WEBSITE: `${WEBSITES}/add`,
  SELECT_INSTALL_METHOD: `${WEBSITES}/add/select-method`,
  GET_CODE: `${WEBSITES}/get-code`,
  INSTALL_GTM: `${WEBSITES}/install-gtm`,
  INSTALL_GTM_PUBLISH_TAG: `${WEBSITES}/install-gtm/publish-tag`,
  INSTALL_SHOPIFY: `${WEBSITES}/install-shopify`,
  INSTALL_WORDPRESS: `${WEBSITES}/install-wordpress`,
  INSTALL_SQUARESPACE: `${WEBSITES}/install-squarespace`,
  INSTALL_WEBFLOW: `${WEBSITES}/install-webflow`,

  EMAIL: `${ROOT}/email`,
  EMAIL_FORWARDING: `${ROOT}/email/forwarding-addresses`,
  EMAIL_REPLY_ADDRESSES: `${ROOT}/email/reply-addresses`,
  EMAIL_DOMAINS: `${ROOT}/email/domains`,

  /** A URL in the help desk's own application, not a path of this one. */
  get CUSTOM_FIELDS(): string {
    // Being a getter, this reads the configuration on each access; a plain property would call
    // getConfig while the module is still being imported. Nothing is inserted between the two
    // parts, so the configured address has to end in a slash.
    return `${getConfig().web.fernholtAgentApp}settings/custom-fields`;
  },
  /** A URL in the help desk's own application too. */
  get CONTACT_FORMS(): string {
    // Spreading SettingsPaths into another object runs both getters, and the copy then keeps the
    // URLs as they were at that moment.
    return `${getConfig().web.fernholtAgentApp}settings/contact-forms`;
  },
} as const;
