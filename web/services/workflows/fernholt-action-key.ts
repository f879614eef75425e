/** The catalogue keys of the help desk's ticket actions. */
export const FernholtActionKey = {
  AddFollowers: "FERNHOLT_ADD_FOLLOWERS_TO_TICKET",
  AddTags: "FERNHOLT_ADD_TAGS_TO_TICKET",
  CreateTicket: "FERNHOLT_CREATE_TICKET",
  FindTicket: "FERNHOLT_FIND_TICKET",
  ListTickets: "FERNHOLT_LIST_TICKETS",
  MoveTicketToSpam: "FERNHOLT_MOVE_TICKET_TO_SPAM",
  RemoveFollowers: "FERNHOLT_REMOVE_FOLLOWERS_FROM_TICKET",
  RemoveTags: "FERNHOLT_REMOVE_TAGS_FROM_TICKET",
  SendFollowUp: "FERNHOLT_SEND_FOLLOWUP",
  SendMessage: "FERNHOLT_SEND_MESSAGE",
  SetAssignment: "FERNHOLT_SET_ASSIGNMENT",
  SetCustomField: "FERNHOLT_SET_CUSTOM_FIELD",
  SetTicketPriority: "FERNHOLT_SET_TICKET_PRIORITY",
  SetTicketStatus: "FERNHOLT_SET_TICKET_STATUS",
  SummarizeTicket: "FERNHOLT_SUMMARIZE_TICKET",
  UpdateTicket: "FERNHOLT_UPDATE_TICKET",
} as const;
/**
 * The union of the values above, such as `"FERNHOLT_CREATE_TICKET"`, not of the property names.
 * Types and values have separate namespaces in TypeScript, so one import of this name brings both.
 * A new entry in the object widens the union by itself.
 */
export type FernholtActionKey = (typeof FernholtActionKey)[keyof typeof FernholtActionKey];
