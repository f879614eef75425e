/*
 * Edits a ticket's subject in a modal form whose baseline is frozen at opening. Only a valid and
 * changed subject can be submitted, and the update receives both the new text and the one the form
 * opened with.
 */
import { useState } from "react";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import { updateTicketSubject } from "@/services/fernholt/tickets/tickets.update";

/**
 * The limit is inclusive: 255 characters pass, 256 are refused.
 */
const schema = z.object({
  subject: requiredText("Enter a subject.").max(255, "The subject can't be longer than 255 characters."),
});

export function ChangeSubjectModal({ ticketID, onClose }: { ticketID: string; onClose: () => void }) {
  const { subject } = useSuspenseTicket(ticketID).data;
  // The cached subject changes optimistically while it is being saved, so it can't be the form's baseline.
  const [saved] = useState({ subject });
  // React reads the initial state on the first render only. If the cache goes from "Refund" to
  // "Refund 2" meanwhile, the form still compares with "Refund".
  const form = useSchemaForm({ schema, saved });
  return (
    <FormModal
      form={form}
      title="Edit ticket subject"
      submitLabel="Save"
      submitWhen="valid-and-changed"
      onSubmit={({ subject }, opened) => updateTicketSubject(ticketID, subject, opened.subject)}
      successMessage="Ticket subject updated."
      errorMessage="Couldn't update ticket subject."
      onClose={onClose}
    >
      <TextField control={form.control} name="subject" labelText="Subject" />
    </FormModal>
  );
}
