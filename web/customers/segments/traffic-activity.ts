/** What a visitor is doing now. */
export const TrafficActivity = {
  Queued: "queued",
  Chatting: "chatting",
  Supervised: "supervised",
  WaitingForReply: "waiting-for-reply",
  Invited: "invited",
  Browsing: "browsing",
  LeftWebsite: "left-website",
} as const;
/**
 * The union of the values above, such as "queued", so that a new entry widens it by itself.
 */
export type TrafficActivity = (typeof TrafficActivity)[keyof typeof TrafficActivity];
