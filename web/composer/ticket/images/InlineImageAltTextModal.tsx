/*
 * Asks for an image's alt text in a form dialog and passes the submitted value to `onSave`,
 * leaving the change to the document to its caller.
 */
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";

/**
 * Trimmed before it is measured, so 250 letters and a trailing space pass. Empty text passes too,
 * and `InlineImageView` then falls back to "image".
 */
const schema = z.object({ alt: z.string().trim().max(250, "Enter at most 250 characters.") });

interface InlineImageAltTextModalProps {
  alt: string;
  onSave: (alt: string) => void;
  onClose: () => void;
}

export function InlineImageAltTextModal({ alt, onSave, onClose }: InlineImageAltTextModalProps) {
  const form = useSchemaForm({ schema, saved: { alt }, mode: "onChange" });
  return (
    <FormModal
      form={form}
      title="Alt text"
      description="Alt text will be shown when the image cannot be displayed. It's also essential for people who use screen readers."
      submitLabel="Done"
      submitWhen="valid"
      successMessage="Alt text updated."
      errorMessage="Couldn't update alt text."
      onSubmit={(values) => onSave(values.alt)}
      onClose={onClose}
    >
      <TextField control={form.control} name="alt" labelText="Alt text" placeholder="Enter alt text" />
    </FormModal>
  );
}
