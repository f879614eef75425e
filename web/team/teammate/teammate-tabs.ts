/** The values are the last segment of the page's URL. */
export const TeammateDetailsTab = {
  General: "general",
  ChatSettings: "chat-settings",
  TicketSettings: "ticket-settings",
} as const;
export type TeammateDetailsTab = (typeof TeammateDetailsTab)[keyof typeof TeammateDetailsTab];

/** The search parameter that draws attention to the working hours. */
export const HIGHLIGHT_WORKING_HOURS = "highlightWorkingHours";
