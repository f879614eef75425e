/*
 * Collects the values that canned responses can refer to: the requester, the ticket's short ID and
 * the agent.
 */
import { useMemo } from "react";
import { cutName } from "@/foundation/format/ease-layout";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import type { CustomVariableValues } from "../ticket-composer-context";
import type { VariableValues } from "./canned-variables";

/** `custom` holds the values of a form that creates a ticket. */
export function useTicketCannedVariables(ticketID?: string, custom?: CustomVariableValues): VariableValues {
  const { name: agentName, email: agentEmail } = fernholtAgentQuery.useSuspenseQuery(ME).data;
  // Custom values take the ticket's place completely, so the ticket isn't fetched, and a custom
  // value that is missing isn't looked up there.
  const ticket = useTicket(ticketID ?? "", { enabled: Boolean(ticketID) && !custom }).data;
  const requesterName = custom ? custom.requesterName : cutName(ticket?.requester.name);
  const requesterEmail = custom ? custom.requesterEmail : ticket?.requester.email;
  // A ticket still being created has no short ID, so `{{shortID}}` stays in the text.
  const shortID = custom ? undefined : ticket?.shortID;
  // Keeps the same object until a value changes, so the responses aren't filled again on each
  // render.
  return useMemo(
    () => ({ requesterName, requesterEmail, shortID, agentName, agentEmail }),
    [requesterName, requesterEmail, shortID, agentName, agentEmail],
  );
}
