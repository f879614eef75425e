/** The catalogue keys of what can start a skill of the workspace. */
export const WorkflowTriggerKey = {
  ChatStarted: "QUINTARO_CHAT_STARTED",
  ChatEnded: "QUINTARO_CHAT_ENDED",
  ChatRated: "QUINTARO_CHAT_RATED",
  TicketCreated: "FERNHOLT_TICKET_CREATED",
  TicketSolved: "FERNHOLT_TICKET_SOLVED",
  Schedule: "RUXO_SCHEDULE",
  OrderPlaced: "SHOPIFY_ORDER_PLACED",
  LeadQualified: "RUXO_LEAD_QUALIFIED",
  ContactCreated: "HUBSPOT_CONTACT_CREATED",
  MessagePosted: "SLACK_MESSAGE_POSTED",
} as const;

/** The catalogue keys of what a skill can do in a chat. */
export const ChatActionKey = {
  /** `message` */
  SendMessage: "QUINTARO_SEND_MESSAGE",
  /** `tag`, by its name */
  AddTag: "QUINTARO_ADD_TAG",
  /** To the `target`: a `team_id`, an `agent_id`, or else whoever is free. */
  TransferChat: "QUINTARO_TRANSFER_CHAT",
  CloseChat: "QUINTARO_CLOSE_CHAT",
} as const;
