import { useLeaveRemovedAiAgent } from "./ai-agents/use-leave-removed-ai-agent";
import { useTicketPathMemory } from "./tickets/use-ticket-path-memory";

/** What runs for as long as the inbox is shown, whether or not its navigation panel is. */
export function InboxExtras() {
  useTicketPathMemory();
  useLeaveRemovedAiAgent();
  return null;
}
