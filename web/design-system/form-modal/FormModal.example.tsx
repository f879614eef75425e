/*
 * A button opens a dialog that creates a tag, with a simulated request in place of a server. The
 * form's schema checks the input first, then the request either succeeds or fails with an error
 * that is shown under the name field. Toasts are rendered beside the dialog, so they outlast it
 * when it closes.
 */
import { useState } from "react";
import { z } from "zod";
import { sleep } from "@/foundation/async/promise-utils";
import { Button } from "../button/Button";
import { Checkbox } from "../checkbox/Checkbox";
import { MultiPickerField, TextField } from "../form/bound-fields";
import { requiredText } from "../form/field-schemas";
import { useSchemaForm } from "../form/use-schema-form";
import { Toasts } from "../toast/Toasts";
import { FormModal } from "./FormModal";

const schema = z.object({
  name: requiredText("Enter a tag name."),
  teams: z.array(z.string()).min(1, "Choose at least one team."),
});

/**
 * The form holds keys, not names. Here both are the same, so the saved "General" selects the first
 * option.
 */
const TEAMS = ["General", "Sales", "Returns"].map((name) => ({ key: name, name }));
/**
 * One shared object, because the dialog recognizes this failure by identity and not by its
 * message.
 */
const ALREADY_EXISTS = new Error("already_exists");

async function createTag({ name }: z.output<typeof schema>) {
  await sleep(800);
  // Typing "refund" shows the field error, and any other valid name succeeds after 800 ms.
  if (name === "refund") throw ALREADY_EXISTS;
}

function CreateTagModal({ onClose }: { onClose: () => void }) {
  const form = useSchemaForm({ schema, saved: { name: "", teams: ["General"] } });
  const [createAnother, setCreateAnother] = useState(false);
  return (
    <FormModal
      form={form}
      title="Create chat tag"
      submitLabel="Create tag"
      onSubmit={createTag}
      successMessage="Tag created."
      errorMessage="Couldn't create tag."
      getFieldErrors={(error) => (error === ALREADY_EXISTS ? { name: "Tag already exists." } : undefined)}
      resetAfterSubmit={createAnother}
      footerStart={
        <Checkbox checked={createAnother} onChange={({ target }) => setCreateAnother(target.checked)}>
          Create another
        </Checkbox>
      }
      onClose={onClose}
    >
      <TextField control={form.control} name="name" labelText="Tag name" placeholder="Such as refund" />
      <MultiPickerField control={form.control} name="teams" labelText="Available to teams" options={TEAMS} />
    </FormModal>
  );
}

export function CreateTag() {
  const [isOpen, setIsOpen] = useState(false);
  // Mounted only while open, so each opening starts with an empty name and "Create another"
  // unchecked.
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>New tag</Button>
      {isOpen && <CreateTagModal onClose={() => setIsOpen(false)} />}
      <Toasts />
    </>
  );
}
