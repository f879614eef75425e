/** The top-level area of the application that an analytics event names. */
export const AppLocation = {
  INBOX: "inbox",
  CUSTOMERS: "customers",
  AUTOMATIONS: "automations",
  REPORTS: "reports",
  KNOWLEDGE_HUB: "knowledge-hub",
  SETTINGS: "settings",
  TICKETS: "tickets",
} as const;
export type AppLocation = (typeof AppLocation)[keyof typeof AppLocation];
