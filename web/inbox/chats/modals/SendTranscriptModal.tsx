/*
 * A form dialog that sends the transcript of one thread to an email address. The form starts with
 * the customer's address, the schema checks the input, and the submitted values become a single
 * request. Success is tracked only after that request, while the form dialog is given the texts
 * for either outcome.
 */
import { useLocation } from "react-router";
import { z } from "zod";
import { CheckboxField, TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { unwrap } from "@/foundation/http/api-client";
import { getUnsentMessage } from "@/foundation/http/api-error";
import { isValidEmail } from "@/foundation/validation/email";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { useCurrentCustomer } from "@/services/agent-chat/customers/use-current-customer";
import { track } from "@/services/analytics/analytics.instance";

/**
 * An empty address and a malformed one have separate messages.
 */
const schema = z.object({
  email: requiredText("Email address cannot be empty").refine(isValidEmail, "Enter a valid email address."),
  includeAdditionalDetails: z.boolean(),
});

interface SendTranscriptModalProps {
  chatId: string;
  threadId: string;
  onClose: () => void;
}

export function SendTranscriptModal({ chatId, threadId, onClose }: SendTranscriptModalProps) {
  const customer = useCurrentCustomer(chatId);
  const { pathname } = useLocation();
  // The address starts empty if there is no customer or they have no email. The details are left
  // out unless the agent ticks the box, since they include private notes.
  const form = useSchemaForm({ schema, saved: { email: customer?.email ?? "", includeAdditionalDetails: false } });

  // Takes the schema's output type, which is what the values are after parsing.
  async function send({ email, includeAdditionalDetails: include }: z.output<typeof schema>): Promise<void> {
    // One checkbox sets five flags together: unticked, the request asks to omit geolocation,
    // referrer, session fields, supervisors with private notes, and system messages. The visitor's
    // time zone is requested either way.
    await unwrap(
      chatsClient().sendTranscript({
        chat_id: chatId,
        thread_id: threadId,
        recipient: email,
        include_geolocation: include,
        include_referrer: include,
        include_session_fields: include,
        include_supervisors_and_private_notes: include,
        include_system_messages: include,
        use_visitor_timezone: true,
      }),
    );
    // Not reached if the request rejects, so failed attempts aren't counted as sent.
    track().chatTranscriptSent({ path: pathname });
  }

  return (
    <FormModal
      form={form}
      title="Send chat transcript to email"
      submitLabel="Send transcript"
      submitWhen="valid"
      onSubmit={send}
      successMessage="Chat transcript sent to email."
      errorMessage={getUnsentMessage("Chat transcript has not been sent.")}
      onClose={onClose}
    >
      <TextField
        control={form.control}
        name="email"
        type="email"
        labelText="Enter e-mail"
        placeholder="name@example.com"
      />
      <CheckboxField control={form.control} name="includeAdditionalDetails">
        Include system messages, internal notes and session variables.
      </CheckboxField>
    </FormModal>
  );
}
