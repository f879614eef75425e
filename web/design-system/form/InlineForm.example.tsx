/*
 * Shows a form of one field with its button beside it. `useSchemaForm` holds the value and the
 * saving state, `InlineForm` calls `submit`, and the bound `TextField` writes what is typed.
 */
import { delay } from "es-toolkit";
import { z } from "zod";
import { TextField } from "./bound-fields";
import { emailAddress } from "./field-schemas";
import { InlineForm } from "./InlineForm";
import { useSchemaForm } from "./use-schema-form";

const schema = z.object({ email: emailAddress() });

export function OneField() {
  const form = useSchemaForm({ schema, saved: { email: "" } });
  const submit = () =>
    form.submit({
      // The wait of 600 ms takes the place of a request, and gives the button's loading state time
      // to show.
      onSubmit: () => delay(600),
      successMessage: "Transcript sent.",
      errorMessage: "Transcript not sent.",
      resetAfterSubmit: true,
    });
  return (
    <InlineForm form={form} hasLabel submitLabel="Send" submitWhen="valid" onSubmit={submit}>
      <TextField control={form.control} name="email" type="email" labelText="Send the transcript to" />
    </InlineForm>
  );
}
