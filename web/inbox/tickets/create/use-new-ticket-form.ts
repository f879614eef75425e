/*
 * Runs the form for a ticket that an agent writes by hand. The starting values are built once from
 * the defaults and the contact, and the returned `create` does the work of a submission: it
 * collects the files, sends the request, keeps the message as a draft if needed, opens the success
 * modal and records the event. Two refs, the attempt and the collected files, carry over from one
 * try to the next, so that a retry after an unanswered request works with the same files.
 */
import { useRef, useState } from "react";
import { useLocation } from "react-router";
import { z } from "zod";
import { showMissingByUrl } from "@/composer/ticket/attachments/inline-attachments";
import { toEditableDocument } from "@/composer/ticket/editable-document";
import { isDocumentEmpty, isSignatureBlock } from "@/composer/ticket/signature-block";
import { getEmptyParagraph } from "@/conversation/ticket-text/rich-text-document";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { track } from "@/services/analytics/analytics.instance";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { ticketPriorityLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket, TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { createTicket } from "@/services/fernholt/tickets/tickets.update";
import { type TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { getRecipientError, isSameEmail } from "../details/recipients";
import { keepAsDraft } from "./keep-as-draft";
import { buildCreateTicketRequest, getDefaultTicketValues, ticketFormSchema } from "./ticket-form-values";
import type { TicketFormData } from "./use-ticket-form-data";

export type NewTicketDescriptor = Extract<TicketModal, { type: typeof TicketModalType.NewTicket }>;

const schema = ticketFormSchema
  .extend({
    isCcEnabled: z.boolean(),
    cc: z.array(z.string()),
    message: z.custom<RichTextDocument>().refine((message) => !isDocumentEmpty(message), "Enter a message."),
    isPrivate: z.boolean(),
    transactionID: z.string().optional(),
  })
  .superRefine(({ isCcEnabled, cc, contactEmail }, context) => {
    // With CC switched off the addresses aren't checked, so a bad one left in the list can't block
    // the form. Otherwise the first error found is reported for the whole field.
    const message = isCcEnabled && cc.map((email) => getRecipientError(email, contactEmail, [])).find(Boolean);
    if (message) context.addIssue({ code: "custom", path: ["cc"], message });
  });

export type NewTicketValues = z.infer<typeof schema>;

/**
 * Reads the ticket as the help desk returned it, not the form's values. A tag without a record is
 * reported as an empty name, so the list keeps one entry per tag.
 */
function trackTicketCreatedManually(ticket: Ticket, { me, tags }: TicketFormData, path: string, placement: string) {
  track().ticketCreatedManually({
    path,
    placement,
    set_ticket_priority: ticketPriorityLabels[ticket.priority],
    set_ticket_status: ticket.status,
    is_ticket_assigned: Boolean(ticket.assignment.agent),
    is_ticket_self_assigned: ticket.assignment.agent?.ID === me.ID,
    ticket_has_other_recipients: ticket.cc.length > 0,
    ticket_tags: ticket.tagIDs.map((id) => tags.find(({ ID }) => ID === id)?.name ?? ""),
  });
}

export function useNewTicketForm(data: TicketFormData, { contact, placement }: NewTicketDescriptor) {
  const { pathname } = useLocation();
  const attempt = useRef<unknown>(undefined);
  // Filled in by the user of this hook. While it is `null`, a submission goes out with an empty
  // list of files.
  const cleanUpRef = useRef<() => Promise<TicketAttachment[]>>(null);
  const files = useRef<TicketAttachment[]>([]);
  // The initializer runs on the first render only, so later changes to `data` or `contact` don't
  // reset what the agent has typed.
  const [saved] = useState(
    (): NewTicketValues => ({
      ...getDefaultTicketValues(data.defaultTeamId),
      contactName: contact?.name ?? "",
      contactEmail: contact?.email ?? "",
      isCcEnabled: false,
      cc: [],
      message: [getEmptyParagraph()],
      isPrivate: false,
    }),
  );
  const form = useSchemaForm({ schema, saved });

  async function create({ isCcEnabled, cc, message, isPrivate, transactionID, ...values }: NewTicketValues) {
    // An unanswered attempt may have sent the files, and they would seem to have expired.
    if (!attempt.current) files.current = (await cleanUpRef.current?.()) ?? [];
    // A private message goes out without its signature. `message` itself is left as it was, and
    // the draft below is made from it.
    const richTextObj = toEditableDocument(message.filter((node) => !(isPrivate && isSignatureBlock(node))));
    // The agent may have replaced the suggested address. The ticket is linked to the contact only
    // if the two still match, and `onSuggestedEmailUsed` follows the same condition.
    const isForContact = contact !== undefined && isSameEmail(values.contactEmail, contact.email ?? "");
    const request = {
      ...buildCreateTicketRequest(values, data.fields),
      message: { richTextObj: showMissingByUrl(richTextObj, files.current) },
      isPrivate,
      transactionID,
      ...(isForContact && { customerID: contact.id }),
      ...(isCcEnabled && cc.length > 0 && { cc: cc.map((email) => ({ email })) }),
    };
    const { ticket, hasEarlierMessage } = await createTicket(request, attempt);
    // Awaited before the modal opens, so the draft and its files are in place when the agent moves
    // on to the ticket.
    if (hasEarlierMessage) await keepAsDraft(ticket.ID, message, isPrivate, transactionID);
    if (isForContact) contact.onSuggestedEmailUsed?.();
    useInboxTicketsStore.getState().openModal({
      type: TicketModalType.NewTicketSuccess,
      ticketID: ticket.ID,
      ticketShortID: ticket.shortID,
      hasEarlierMessage,
      placement,
    });
    trackTicketCreatedManually(ticket, data, pathname, placement);
  }

  return { form, create, cleanUpRef };
}
