/** How an AI agent begins when it has learned nothing that helps. */
export const UNKNOWN = "I'm not sure about that.";

/** What an AI agent asks. The customer's next message is read as the answer. */
export const AiQuestion = {
  Teammate: "Shall I ask a teammate to join?",
  OrderNumber: "What's the number of your order?",
  TicketEmail: "What's your email address? My colleagues will answer you there.",
  Details: "Before we get started, could I have your name and email address?",
  MissingEmail: "Before we get started, could I have your email address?",
} as const;
export type AiQuestion = (typeof AiQuestion)[keyof typeof AiQuestion];
