/*
 * Runs the form that creates a ticket from one chat thread. It starts from defaults, suggestions,
 * the customer's details and the stored draft, and writes edits back to the drafts store under the
 * thread's ID. Submitting builds the request, creates the ticket, and only then reports it, clears
 * the draft and updates the customer's profile. The store also holds the thread's creating flag
 * and its attempt, so both outlive the mounted form.
 */
import { cloneDeep } from "es-toolkit";
import { useEffect, useState } from "react";
import { plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { cutName } from "@/foundation/format/ease-layout";
import type { ChatRecord } from "@/services/agent-chat/chats/chat-records";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { track } from "@/services/analytics/analytics.instance";
import { trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { ticketPriorityLabels } from "@/services/fernholt/tickets/ticket-labels";
import { type CreatedTicket, createTicket } from "@/services/fernholt/tickets/tickets.update";
import { keepAsDraft } from "../keep-as-draft";
import { getDefaultTicketValues } from "../ticket-form-values";
import type { TicketFormData } from "../use-ticket-form-data";
import { generateSampleChatTranscript } from "./sample-chat-transcript";
import {
  getTicketAttempt,
  readTicketFormDraft,
  setTicketFormDraft,
  useTicketFormDrafts,
  whileCreating,
} from "./ticket-form-drafts";
import {
  buildTicketFromChatRequest,
  type ChatOfCustomer,
  saveRequesterToCustomer,
  suggestAssignment,
  type TicketFromChatValues,
  ticketFromChatSchema,
} from "./ticket-from-chat";

export interface TicketFromChatFormProps extends ChatOfCustomer {
  chat: ChatRecord;
  data: TicketFormData;
  onTicketCreated: (created: CreatedTicket) => void;
}

/**
 * Later spreads win: the draft over the customer's details and the suggestion, and the suggestion
 * over the defaults. If the draft's team has been deleted, the draft comes without team, agent and
 * tags, so the suggested team and agent show through while the other drafted values stay.
 */
function getInitialValues({ chat, threadId, customer, data }: TicketFromChatFormProps): TicketFromChatValues {
  return {
    ...getDefaultTicketValues(data.defaultTeamId),
    ...suggestAssignment(data, {
      teamName: groupQuery.read(String(chat.access?.group_ids[0]))?.name,
      assigneeEmail: chat.users.find(isAssignee)?.id,
    }),
    subject: `Ticket from chat ${threadId}`,
    contactName: cutName(customer.name?.trim()) ?? "",
    contactEmail: customer.email ?? "",
    privateMessage: "",
    notifyCustomer: true,
    ...readTicketFormDraft(threadId, data),
  };
}

/** The form of one thread, so its component must be keyed by the thread. */
export function useTicketFromChatForm(props: TicketFromChatFormProps) {
  const { chat, chatId, threadId, data, onTicketCreated } = props;
  // The requester is compared with the customer as the form showed them, not with what pushes have brought since.
  const [{ saved, customer }] = useState(() => ({ saved: getInitialValues(props), customer: props.customer }));
  const form = useSchemaForm({ schema: ticketFromChatSchema, saved });
  const isCreating = useTicketFormDrafts(({ creating }) => threadId in creating);

  const { watch, getValues } = form;
  // The deep copy keeps later changes to nested values, such as tags and custom fields, from
  // reaching the stored draft.
  useEffect(() => {
    // Only edits have a name. The reset after a success must not write the draft back.
    const { unsubscribe } = watch((_, { name }) => name && setTicketFormDraft(threadId, cloneDeep(getValues())));
    return unsubscribe;
  }, [watch, getValues, threadId]);

  const thread = threadQuery.useQuery({ chatId, threadId });
  // Until the thread has loaded there are no names to match, so nothing is suggested. Case is
  // ignored: a chat tag "Refund" suggests the ticket tag "refund".
  const chatTags = (thread.data?.tags ?? []).map((name) => name.toLowerCase());
  const suggestedTags = data.tags.filter(({ name }) => chatTags.includes(name.toLowerCase()));

  async function create(values: TicketFromChatValues): Promise<void> {
    const origin = { chatId, threadId, customer };
    const transcript = isSampleChat(chat) ? await generateSampleChatTranscript(chatId) : undefined;
    const request = buildTicketFromChatRequest(values, origin, data.fields, transcript);
    // The attempt reads and writes the drafts store through accessors, so one left unanswered by
    // an earlier mount of this form is found here. If the call throws, the steps below are skipped
    // and the draft stays.
    const created = await createTicket(request, getTicketAttempt(threadId));
    // The ticket already has a message from an earlier attempt, so the note typed now is kept as a
    // private reply draft. Otherwise it would be lost when the form's draft is cleared.
    if (created.hasEarlierMessage && values.privateMessage) {
      await keepAsDraft(created.ticket.ID, plainTextToDocument(values.privateMessage), true);
    }
    onTicketCreated(created);
    setTicketFormDraft(threadId, undefined);
    trackSampleChatStep(isSampleChat(chat), "ticket_created");
    // Not awaited, so a slow profile update doesn't prolong the creating flag. It handles its own
    // errors.
    void saveRequesterToCustomer(request.requester, origin);
    track().ticketCreatedFromChat({
      ticket_tags_count: values.tagIDs.length,
      chat_tags_copied: suggestedTags.some(({ ID }) => values.tagIDs.includes(ID)),
      is_private_note: request.isPrivate,
      set_ticket_status: values.status,
      set_ticket_priority: ticketPriorityLabels[values.priority],
    });
  }

  function handleSubmit(): void {
    // The flag is set around `create` and removed when that settles, on failure too, so the agent
    // can try again after an error.
    if (isCreating) return;
    void form.submit({
      onSubmit: (values) => whileCreating(threadId, () => create(values)),
      errorMessage: "Couldn't create ticket.",
    });
  }

  // `isPending` ends with an error as well as with data, so a thread that fails to load doesn't
  // leave the form waiting.
  return { form, suggestedTags, handleSubmit, isCreating, isFetchingChatData: thread.isPending };
}
