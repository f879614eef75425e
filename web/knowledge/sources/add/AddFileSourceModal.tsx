/*
 * Dialog for uploading one file as a source. `UploadFile` writes the chosen file into the form,
 * the schema decides whether it can be saved, and submitting runs `useAddLearnedSource`, which
 * calls back into `create` with the ids of the agents concerned. A failure is turned into text by
 * `explainFailure`.
 */
import { z } from "zod";
import { useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { UploadFile } from "@/design-system/upload-file/UploadFile";
import { getErrorMessage, isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { KNOWLEDGE_FILE_TYPES, MAX_KNOWLEDGE_FILE_SIZE } from "@/services/knowledge/knowledge-hub";
import { useAddFileSource } from "@/services/knowledge/skills.add-file";
import { useAddLearnedSource } from "./use-add-learned-source";

/**
 * Flattening by two levels unpacks the entries and the lists inside them, so the keys and their
 * values all end up in one comma-separated string for the file input.
 */
const ACCEPTED_TYPES = Object.entries(KNOWLEDGE_FILE_TYPES).flat(2).join(",");

/**
 * The type admits `null` for the empty form, but the check doesn't, so the form is invalid until a
 * file is chosen and again after it is removed.
 */
const schema = z.object({ file: z.custom<File | null>((file) => file instanceof File) });

/** A file that can't be read is refused with the reason. */
const explainFailure = (error: unknown): string =>
  getErrorMessage(isApiError(error) && error.status === HttpStatus.UnprocessableEntity && error, "Couldn't add source");

export interface AddFileSourceModalProps {
  /** The AI agent that gets the file; the Copilot without one. */
  agentId?: string;
  onClose: () => void;
  /**
   * Receives a real file, never `null`: the submit handler drops an empty value before calling
   * `add`.
   */
  onSourceCreated: (values: { file: File }) => void;
}

export function AddFileSourceModal({ agentId, onClose, onSourceCreated }: AddFileSourceModalProps) {
  const form = useSchemaForm({ schema, saved: { file: null } });
  // The upload control has no bound variant here, so its `onChange` is wired by hand below: a file
  // on upload, `null` on delete.
  const { onChange } = useBoundField<z.output<typeof schema>, File | null>({ control: form.control, name: "file" });
  const { mutateAsync } = useAddFileSource();
  const add = useAddLearnedSource<{ file: File }>({
    agentId,
    // The agent ids are an argument and not read from the props, as the Copilot has no `agentId`
    // and its agents are supplied by the hook.
    create: ({ file }, agentIds) => mutateAsync({ data: { file, agentIds } }),
    onCreated: onSourceCreated,
  });
  return (
    <FormModal
      form={form}
      title="Add new file"
      submitLabel="Save file"
      submitWhen="valid"
      onSubmit={({ file }) => file && add({ file })}
      errorMessage={explainFailure}
      onClose={onClose}
    >
      <UploadFile
        mode="single"
        displayMode="preview"
        accept={ACCEPTED_TYPES}
        maxSize={MAX_KNOWLEDGE_FILE_SIZE}
        disabled={form.isSaving}
        description="Supported file types: pdf (up to 200 pages), doc(x), ppt(x), txt, csv, tsv, md. Max. file size: 50 MB"
        onUpload={([file]) => onChange(file ?? null)}
        onDelete={() => onChange(null)}
      />
    </FormModal>
  );
}
