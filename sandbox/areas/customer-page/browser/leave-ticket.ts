import { newRequestId } from "@/foundation/async/request-id";
import { getFormDraft, saveFormDraft } from "@/widget/store/drafts";
import type { Driver } from "./driver";

/**
 * Leaves a form's answers as a ticket. Its id stays with the form's draft until they are sent, also on the next page: by
 * it, the service knows that all attempts are one.
 */
export function leaveTicket({ store, act }: Driver, draftId: string, ticket: object): Promise<void> {
  const { ticketId = newRequestId() } = getFormDraft(store, draftId) ?? {};
  saveFormDraft(store, draftId, { ticketId });
  return act("tickets", { ...ticket, custom_id: ticketId });
}
