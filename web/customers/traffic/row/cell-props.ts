import type { ChatSummary } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";

export interface CellProps {
  customer: Customer;
  /** Absent without a chat, and for one that the agent can't open. */
  chat?: ChatSummary;
}
