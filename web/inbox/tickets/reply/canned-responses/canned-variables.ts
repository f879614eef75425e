import { isElement, mapNodes } from "@/conversation/ticket-text/rich-text-document";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import type { CustomVariableValues } from "../ticket-composer-context";

/** By the name that stands between the double braces, as in `{{requesterName}}`. */
export type VariableValues = Record<string, string | undefined>;

export function useTicketCannedVariables(ticketID?: string, custom?: CustomVariableValues): VariableValues {
  const agent = fernholtAgentQuery.useQuery(ME).data;
  const ticket = useTicket(ticketID ?? "", { enabled: Boolean(ticketID) && !custom }).data;
  return {
    requesterName: custom ? custom.requesterName : ticket?.requester.name,
    requesterEmail: custom ? custom.requesterEmail : ticket?.requester.email,
    shortID: custom ? undefined : ticket?.shortID,
    agentName: agent?.name,
    agentEmail: agent?.email,
  };
}

/** A variable without a value stays in the text. */
export const fillText = (text: string, values: VariableValues): string =>
  text.replace(/\{\{(\w+)\}\}/g, (variable, name: string) => (Object.hasOwn(values, name) && values[name]) || variable);

export const fillDocument = (document: RichTextDocument, values: VariableValues): RichTextDocument =>
  mapNodes(document, (node) => {
    if (!isElement(node)) return { ...node, text: fillText(node.text, values) };
    return node.type === "textVariable" ? { text: fillText(node.content ?? "", values) } : node;
  });
