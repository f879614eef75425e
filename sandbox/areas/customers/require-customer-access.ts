import type { HandlerContext } from "../../core/endpoint";
import type { AccountCaller } from "../../services/authenticate";
import { authenticateChatAgent } from "../../services/quintaro";

/** Customers have tickets, too, so their data also serves those who work on nothing else. */
export function requireCustomerAccess({ backend, workspace, account, token }: HandlerContext & AccountCaller): void {
  const hasTickets = workspace.helpDesk.records.agents.some(({ ID }) => ID === account.account_id);
  if (!hasTickets) authenticateChatAgent(backend, token);
}
