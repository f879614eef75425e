/*
 * Sends queued forms as chat events and warms up the data they need. Both functions use
 * `chatFormQuery` with the same organization and form ID, so fields prefetched when a form is
 * queued can serve the later send.
 */
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { MY } from "@/services/accounts/organizations/organizations.instance";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import { track } from "@/services/analytics/analytics.instance";
import { chatFormQuery } from "@/services/fernholt/contact-forms/contact-forms.chat-form";
import { countFormFields } from "@/services/fernholt/contact-forms/custom-forms.helpers";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import type { DraftCustomForm } from "@/stores/inbox-chats/inbox-chats.types";

/**
 * Does nothing while the organization isn't available. Sending still works then, because
 * `sendFormMessages` waits for the organization itself.
 */
export function prefetchChatForm(formId: string): void {
  const organization = organizationQuery.read(MY);
  if (organization) void chatFormQuery.prefetch(organization.organization_id, formId);
}

/** Sends the forms one after the other. One that fails stays queued, and doesn't stop the next. */
export async function sendFormMessages(
  chatId: string,
  forms: readonly DraftCustomForm[],
  onSent: (formId: string) => void,
): Promise<void> {
  // Awaiting inside the loop keeps the forms in list order. The promise resolves even if a send
  // fails, so `onSent` is how the caller learns which forms went out.
  for (const { ID, requestId } of forms) {
    try {
      const { organization_id } = await organizationQuery.ensure(MY);
      const { fields } = await chatFormQuery.fetch(organization_id, ID);
      const event = {
        type: "form" as const,
        form_type: "custom_form",
        form_id: ID,
        fields,
        visibility: EventVisibility.All,
      };
      // `requestId` was created when the form was queued, so another attempt at the same queued
      // form repeats the same ID.
      await agentChatRtm().send("send_event", { chat_id: chatId, event }, { requestId });
      track().customFormSent({ fields_count: countFormFields(fields) });
      onSent(ID);
    } catch (error) {
      logError("Failed to send a form:", error);
      showToast({ kind: "error", content: "Couldn't send the form" });
    }
  }
}
