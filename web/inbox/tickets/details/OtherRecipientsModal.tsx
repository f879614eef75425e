/*
 * Edits a ticket's other recipients as a form with one text field per address. The rows are seeded
 * from the ticket once, validated together by a schema that turns them into a plain list of
 * addresses, and that list is what `save` receives. `save` then sends the new recipients along
 * with the ones present at opening. Field-array operations add, remove and blank rows, and the
 * error state decides when the form may be submitted.
 */
import { useState } from "react";
import { useFieldArray } from "react-hook-form";
import { z } from "zod";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Add } from "@/icons/lib/Add";
import { Close } from "@/icons/lib/Close";
import { track } from "@/services/analytics/analytics.instance";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { updateTicketRecipients } from "@/services/fernholt/tickets/tickets.update";
import { getRecipientError, MOST_RECIPIENTS, toRecipients } from "./recipients";
import styles from "./TicketDetails.module.css";

const EMPTY_ROW = { email: "" };

/**
 * The transform runs before the check, so the check and the submit handler both work with plain
 * strings and not with row objects.
 */
const createSchema = (requesterEmail: string) =>
  z
    .object({ rows: z.array(z.object({ email: z.string() })) })
    .transform(({ rows }) => rows.map(({ email }) => email))
    .superRefine((emails, context) => {
      for (const [index, email] of emails.entries()) {
        // Each address is compared only with the rows above it: the row at index 2 is given those
        // at 0 and 1. A clash between two rows is therefore put on the lower one, not on both.
        const message = getRecipientError(email, requesterEmail, emails.slice(0, index));
        // The path follows the shape of the form's input, not of the transformed list, because the
        // message has to land on the matching text field.
        if (message) context.addIssue({ code: "custom", path: ["rows", index, "email"], message });
      }
    });

export function OtherRecipientsModal({ ticket, onClose }: { ticket: Ticket; onClose: () => void }) {
  // Fixed when the dialog opens: the optimistic change and its rollback must not touch the rows.
  const [opened] = useState(ticket.cc);
  // There is at least one row, so a ticket without recipients opens with a blank field to type in.
  const [saved] = useState({ rows: opened.length > 0 ? opened.map(({ email }) => ({ email })) : [EMPTY_ROW] });
  const form = useSchemaForm({ schema: createSchema(ticket.requester.email), saved });
  const { fields, append, remove, replace } = useFieldArray({ control: form.control, name: "rows" });
  const rows = form.watch("rows");
  // Both parts are needed: invalid values alone don't count until an error has been recorded for
  // the rows. Until then submitting stays possible, and afterwards it waits for a valid form.
  const hasErrors = form.formState.errors.rows !== undefined && !form.formState.isValid;
  // Counts rows, blank ones included, so empty fields also use up the limit.
  const isFull = fields.length >= MOST_RECIPIENTS;

  function removeRow(index: number): void {
    // The last remaining row is blanked, not removed, which keeps a field on screen. Its remove
    // button then disappears, as that needs a second row or some text.
    if (fields.length > 1) remove(index);
    else replace([EMPTY_ROW]);
    // The row may have been the cause of its own or of another row's error.
    if (hasErrors) void form.trigger();
  }

  async function save(emails: string[]): Promise<void> {
    // `opened` goes in twice: to build the new recipients from the typed addresses, and as the
    // list that was there before the change. If the update rejects, the analytics event below is
    // skipped and the error goes on to the form.
    await updateTicketRecipients(ticket.ID, toRecipients(emails, opened), opened);
    track().otherRecipientsEdited();
  }

  return (
    <FormModal
      form={form}
      title="Other recipients"
      submitLabel="Save"
      submitWhen={hasErrors ? "valid" : "always"}
      successMessage="Other recipients updated."
      errorMessage="Couldn't update other recipients."
      onSubmit={save}
      onClose={onClose}
    >
      <div className={styles.stack}>
        {fields.map(({ id }, index) => (
          <div key={id} className={styles.recipient}>
            <TextField
              control={form.control}
              name={`rows.${index}.email`}
              type="email"
              placeholder="Email"
              aria-label={`Recipient ${index + 1}`}
              autoFocus={index === fields.length - 1}
            />
            {(fields.length > 1 || rows[index]?.email) && (
              <Button
                kind="plain"
                icon={Close}
                aria-label="Remove recipient"
                onClick={passFocusOn(() => removeRow(index))}
              />
            )}
          </div>
        ))}
        <div className={styles.buttons}>
          <Button
            kind="secondary"
            size="sm"
            icon={Add}
            disabled={isFull}
            tooltipContent={isFull ? `You can add up to ${MOST_RECIPIENTS} recipients.` : undefined}
            onClick={() => append(EMPTY_ROW)}
          >
            Add
          </Button>
        </div>
      </div>
    </FormModal>
  );
}
