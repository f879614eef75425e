/** The ids of the elements that tour steps point at, besides the groups of the inbox navigation. */
export const TourTarget = {
  ChatFeed: "tour-chat-feed",
  ChatMessageBox: "tour-chat-message-box",
  DetailsColumn: "tour-details-column",
  /** The first chip of the suggested responses. */
  ReplySuggestions: "suggested-response-0",
  ProfileMenu: "profile-menu-trigger",
} as const;
