/** Enumerations of the help-desk service. */

export const FernholtApiErrorType = {
  Auth: "auth",
  AuthRequired: "authRequired",
  Conflict: "conflict",
  External: "external",
  Forbidden: "forbidden",
  Internal: "internal",
  LimitExceeded: "limitExceeded",
  MissingResource: "missingResource",
  NotAllowed: "notAllowed",
  NotFound: "notFound",
  RequestTooLarge: "requestTooLarge",
  ServiceUnavailable: "serviceUnavailable",
  TemporaryUnavailable: "temporaryUnavailable",
  TooManyRequests: "tooManyRequests",
  Validation: "validation",
} as const;
/**
 * The union of the values, not of the keys: "conflict" fits, "Conflict" doesn't. It can share the
 * object's name because types and values live in separate namespaces, and a new entry in the
 * object widens it without a change here.
 */
export type FernholtApiErrorType = (typeof FernholtApiErrorType)[keyof typeof FernholtApiErrorType];

/**
 * `as const` keeps the literal strings; without it, the type derived below would be plain
 * `string`.
 */
export const TicketAuthorType = { Agent: "agent", Client: "client", System: "system" } as const;
export type TicketAuthorType = (typeof TicketAuthorType)[keyof typeof TicketAuthorType];

/** An admin is called owner on the wire. */
export const FernholtAgentRole = { Admin: "owner", Agent: "normal", Viewer: "viewer" } as const;
/**
 * Holds the wire values, so "admin" isn't a role here; compare with `FernholtAgentRole.Admin`,
 * which is "owner".
 */
export type FernholtAgentRole = (typeof FernholtAgentRole)[keyof typeof FernholtAgentRole];

/**
 * "onhold" is all lower case, unlike the camel case of other values in these enumerations, so
 * don't build it from the key.
 */
export const TicketStatus = {
  Open: "open",
  Pending: "pending",
  OnHold: "onhold",
  Solved: "solved",
  Closed: "closed",
} as const;
export type TicketStatus = (typeof TicketStatus)[keyof typeof TicketStatus];

/**
 * A higher number is more urgent, so a descending sort gives 20, 10, 0, -10. Medium is 0 and thus
 * falsy: test for a missing priority with `undefined` or `??`, since `priority || High` would turn
 * medium into high.
 */
export const TicketPriority = { Urgent: 20, High: 10, Medium: 0, Low: -10 } as const;
/**
 * A union of numbers: a priority read from text, such as "20", must be converted first.
 */
export type TicketPriority = (typeof TicketPriority)[keyof typeof TicketPriority];

/** Where a ticket is kept. */
export const TicketSilo = { Tickets: "tickets", Archive: "archive", Trash: "trash", Spam: "spam" } as const;
export type TicketSilo = (typeof TicketSilo)[keyof typeof TicketSilo];

/**
 * A contact form, a contact widget and a widget's ticket form are three separate sources.
 */
export const TicketSource = {
  Email: "email",
  CreatedManually: "createdManually",
  Mirrowe: "mirrowe",
  Chat: "chat",
  ContactForm: "contactForm",
  Wordpress: "wordpress",
  Webflow: "webflow",
  ContactWidget: "contactWidget",
  Api: "api",
  AiAgent: "aiAgent",
  Copilot: "copilot",
  Workflows: "workflows",
  WidgetTicketForm: "widgetTicketForm",
} as const;
export type TicketSource = (typeof TicketSource)[keyof typeof TicketSource];

/**
 * The first two cover whether there is a rating at all, and the other three pick one rating. "any"
 * therefore means any rating, not any ticket: it leaves out the unrated ones.
 */
export const TicketRateFilter = {
  Rated: "any",
  NotRated: "none",
  RatedBad: "bad",
  RatedNeutral: "neutral",
  RatedGood: "good",
} as const;
export type TicketRateFilter = (typeof TicketRateFilter)[keyof typeof TicketRateFilter];

/**
 * "spam" is also a value of `TicketSilo`. The compiler accepts that string for both types, so it
 * won't notice when the two are mixed up.
 */
export const TicketDeliveryStatus = {
  Rejected: "rejected",
  Bounced: "bounced",
  Spam: "spam",
  Delivered: "delivered",
  Opened: "opened",
  Sent: "sent",
  Unsent: "unsent",
  SizeExceeded: "sizeExceeded",
  Failed: "failed",
  Unsubscribed: "unsubscribed",
  InternalNote: "internalNote",
} as const;
export type TicketDeliveryStatus = (typeof TicketDeliveryStatus)[keyof typeof TicketDeliveryStatus];

/** What ticket lists can be narrowed down by. */
export const TicketFilterKey = {
  Assignment: "assignment",
  HasAssignee: "hasAssignee",
  HasAttachments: "hasAttachments",
  CreatedDateFrom: "createdDateFrom",
  CreatedDateTo: "createdDateTo",
  Follower: "follower",
  Language: "language",
  UpdatedDateFrom: "updatedDateFrom",
  UpdatedDateTo: "updatedDateTo",
  LastMessageFrom: "lastMessageFrom",
  LastMessageTo: "lastMessageTo",
  Priority: "priority",
  Rate: "rate",
  DetailedSource: "detailedSource",
  Status: "status",
  TagIDs: "tagIDs",
  HasTags: "hasTags",
  Silo: "silo",
  HasParent: "hasParent",
  Query: "query",
  Timezone: "timezone",
  EventsScope: "eventsScope",
  RequesterEmail: "requester.email",
  DeliveryStatus: "deliveryStatus",
  DeliveryUpdatedAtFrom: "deliveryUpdatedAtFrom",
  CustomFieldsExist: "customFieldsExist",
  CustomerId: "customerID",
} as const;
/**
 * Two values don't follow from their keys: `CustomerId` is "customerID", and `RequesterEmail` is
 * "requester.email", a single key with a dot in it and not a nested object.
 */
export type TicketFilterKey = (typeof TicketFilterKey)[keyof typeof TicketFilterKey];
