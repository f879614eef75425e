import type { HandlerContext } from "../../core/endpoint";
import { forbidden } from "../../core/service-error";
import type { AccountCaller } from "../../services/authenticate";
import { isHelpDeskAdmin } from "../../services/fernholt";
import { isChatAdmin } from "../../services/quintaro";

/** Everybody fills in a customer's fields, but only an admin of the chats or of the help desk defines them. */
export function requireFieldManager({ workspace, account }: HandlerContext & AccountCaller): void {
  const chatAgent = workspace.agents.find(({ account_id }) => account_id === account.account_id);
  const ticketAgent = workspace.helpDesk.records.agents.find(({ ID }) => ID === account.account_id);
  if ((chatAgent && isChatAdmin(chatAgent)) || (ticketAgent && isHelpDeskAdmin(ticketAgent))) return;
  throw forbidden("Only admins may change customer fields and segments");
}
