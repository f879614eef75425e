/*
 * Creates, edits or copies a ticket canned response in a form modal whose files travel in a
 * transaction. ResponseText merges the stored files into the transaction and only then mounts the
 * text field, which mirrors its text and the files' URLs into the form. On submit, save compares
 * the values with the opened ones, lets the field prepare the transaction through a ref and sends
 * its id along. The order matters: files are merged before editing starts and tidied before the
 * request goes out.
 */
import { isEqual } from "es-toolkit";
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import type { Control } from "react-hook-form";
import { z } from "zod";
import { AttachmentTiles } from "@/composer/attachments/AttachmentTiles";
import { FileUploadProvider } from "@/composer/attachments/FileUploadProvider";
import { useFileUpload } from "@/composer/attachments/file-upload-context";
import { getDialogTexts } from "@/composer/canned-responses/editor/dialog-texts";
import { ShortcutsPicker, shortcutsSchema } from "@/composer/canned-responses/editor/ShortcutsPicker";
import { isInlineAttachment } from "@/composer/ticket/attachments/inline-attachments";
import { mapTransactionAttachmentToUploadedFile } from "@/composer/ticket/attachments/map-transaction-attachment-to-uploaded-file";
import {
  type TransactionAttachments,
  useTransactionAttachments,
} from "@/composer/ticket/attachments/use-transaction-attachments";
import { isDocumentEmpty } from "@/composer/ticket/signature-block";
import { TicketRichTextField } from "@/composer/ticket/TicketRichTextField";
import { FormFieldWrapper } from "@/design-system/field/FormFieldWrapper";
import { useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { useCreateAnother } from "@/design-system/form-modal/use-create-another";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { showToast } from "@/design-system/toast/toasts";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { TicketsTeamInputPicker } from "@/people/pickers/TicketsTeamInputPicker";
import { ALL_TEAMS_ID } from "@/people/pickers/use-ticket-teams-picker-items";
import { track } from "@/services/analytics/analytics.instance";
import {
  useCreateTicketCannedResponse,
  useUpdateTicketCannedResponse,
} from "@/services/fernholt/canned-responses/canned-responses.update";
import type { TicketCannedResponseRecord } from "@/services/fernholt/help-desk.types";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { getResponseDocument } from "./response-document";

const schema = z.object({
  team: z.string(),
  shortcuts: shortcutsSchema.min(1, "Add at least one shortcut."),
  richTextObj: z.custom<RichTextDocument>().refine((text) => !isDocumentEmpty(text), "Enter the response's text."),
  /** The files' URLs, which a merge keeps while it changes their ids. */
  attachments: z.array(z.string()),
});
type Values = z.input<typeof schema>;

/**
 * Lets save, which runs in the modal, reach the files and the transaction, which are known only
 * further down in the text field.
 */
interface ResponseFiles {
  /** Leaves only the response's own files in its transaction. Resolves to that transaction's id, if there is one. */
  prepare: (text: RichTextDocument) => Promise<string | undefined>;
}

interface TicketCannedResponseModalProps {
  type: "create" | "edit" | "copy";
  /**
   * The response to change or to copy from; undefined for a new one.
   */
  canned?: TicketCannedResponseRecord;
  /** The team chosen in the list. */
  currentTeam: string;
  onClose: () => void;
}

export function TicketCannedResponseModal({ type, canned, currentTeam, onClose }: TicketCannedResponseModalProps) {
  const teams = ticketingTeams.useSuspenseAll();
  // With exactly one team, a new response is preset to it. With none or several, onlyTeam is
  // undefined and the team chosen in the list is used.
  const [onlyTeam] = teams.length === 1 ? teams : [];
  // The converted document is also what save compares with, so an older plain text is not sent as
  // rich text when only its shortcuts change.
  const richTextObj = canned ? getResponseDocument(canned) : [];
  // A copy keeps the images that its text shows, but not the attached files.
  const files =
    type === "edit" ? (canned?.attachments ?? []).filter((file) => !isInlineAttachment(file, richTextObj)) : [];
  // A stored response without a team belongs to all teams. The form's team is a string, so this
  // becomes ALL_TEAMS_ID here and null again in save.
  const form = useSchemaForm({
    schema,
    saved: {
      team: canned ? (canned.teamID ?? ALL_TEAMS_ID) : (onlyTeam?.ID ?? currentTeam),
      shortcuts: canned?.shortcuts ?? [],
      richTextObj,
      attachments: files.map(({ url }) => url),
    },
  });
  const { control } = form;
  const team = useBoundField<Values, string>({ control, name: "team" });
  const { mutateAsync: create } = useCreateTicketCannedResponse();
  const { mutateAsync: update } = useUpdateTicketCannedResponse();
  const responseFiles = useRef<ResponseFiles>(null);
  const [isUploading, setIsUploading] = useState(false);
  const [savedCount, setSavedCount] = useState(0);

  // An edit sends only what it must. Changing just the shortcuts leaves out both text and
  // transaction, adding a file sends the transaction without the text, and changing the text sends
  // both. New responses and copies send their text in any case.
  async function save({ team: teamKey, shortcuts, richTextObj: text, attachments }: Values, opened: Values) {
    const hasNewText = type !== "edit" || !isEqual(text, opened.richTextObj);
    // The transaction replaces the stored files, so it is left out when neither they nor the text have changed.
    const needsFiles = hasNewText || !isEqual(attachments, opened.attachments);
    // prepare is awaited while the body is being built, so the transaction is tidied before create
    // or update receives its id.
    const body = {
      richTextObj: hasNewText ? text : undefined,
      teamID: teamKey === ALL_TEAMS_ID ? null : teamKey,
      shortcuts,
      transactionID: needsFiles ? await responseFiles.current?.prepare(text) : undefined,
    };
    // An edit ends here, so the tracking and the counter below concern new responses and copies
    // only.
    if (type === "edit" && canned) return update({ cannedResponseID: canned.ID, update: body, opened: canned });
    const created = await create({ create: body });
    track().cannedResponseSaved({
      location: "settings_tickets",
      is_private_canned: !created.teamID,
      canned_response_type: "manual",
    });
    // A copy does not count, because creating another one is offered only for the type "create".
    if (type === "create") setSavedCount((count) => count + 1);
    return created;
  }

  return (
    <FormModal
      {...getDialogTexts("ticket", type)}
      {...useCreateAnother(type === "create")}
      form={form}
      size="medium"
      submitWhen="valid-and-changed"
      submitDisabled={isUploading}
      onSubmit={save}
      onClose={onClose}
    >
      <TicketsTeamInputPicker
        labelText="Available to team"
        includeAllTeamsOption
        teams={teams}
        selectedTeamId={team.value}
        onChange={team.onChange}
      />
      {/* A save uses up the transaction, so the next response gets a new editor with its own. */}
      <ResponseText
        key={savedCount}
        ref={responseFiles}
        {...{ control, canned }}
        initialValue={richTextObj}
        initialFiles={files}
        onUploadingChange={setIsUploading}
        onMergeFailed={onClose}
      />
      <ShortcutsPicker control={control} name="shortcuts" kind="ticket" />
    </FormModal>
  );
}

interface ResponseTextProps {
  ref: Ref<ResponseFiles>;
  control: Control<Values, unknown, unknown>;
  canned: TicketCannedResponseRecord | undefined;
  initialValue: RichTextDocument;
  initialFiles: TicketAttachment[];
  onUploadingChange: (isUploading: boolean) => void;
  onMergeFailed: () => void;
}

/** A transaction's files replace the stored ones, so it starts with copies of those. */
function ResponseText({ canned, initialFiles, onMergeFailed, ...field }: ResponseTextProps) {
  // A ref instead of state, because prepare reads the id at save time and must get the latest one
  // even if no render has followed.
  const transactionID = useRef<string>(undefined);
  const transaction = useTransactionAttachments({
    type: "cannedResponse",
    cannedResponseID: canned?.ID,
    onChange(created) {
      transactionID.current = created.transactionID;
    },
  });
  // While undefined, the merge has yet to finish. A response without stored files has nothing to
  // merge and starts with an empty list, so its editor shows at once.
  const [merged, setMerged] = useState<TicketAttachment[] | undefined>(canned?.attachments.length ? undefined : []);
  // Limits the merge to one run per editor, even where React's Strict Mode runs mount effects
  // twice in development.
  const isMergeStarted = useRef(merged !== undefined);
  useMountEffect(() => {
    if (isMergeStarted.current) return;
    isMergeStarted.current = true;
    // The modal closes on failure: saving with a transaction that lacks the stored files would
    // replace them with an incomplete set.
    transaction.handleMergeAttachments({ onSuccess: setMerged }).catch(() => {
      showToast({ kind: "error", content: "Couldn't load attachments" });
      onMergeFailed();
    });
  });
  // The text field has to wait, since it takes over mergedFiles only once, when it mounts.
  if (!merged) return <SkeletonText animated width="100%" height={180} />;
  // Merged files are matched to the initial ones by URL, as their ids have changed. Images within
  // the text are not among initialFiles and get no tile; for a copy initialFiles is empty, so no
  // file gets one.
  return (
    <FileUploadProvider onUpload={(file) => transaction.handleFileUpload(file)}>
      <TicketResponseTextField
        {...field}
        transaction={transaction}
        getTransactionID={() => transactionID.current}
        mergedFiles={merged.filter((file) => initialFiles.some(({ url }) => url === file.url))}
      />
    </FileUploadProvider>
  );
}

interface TicketResponseTextFieldProps extends Omit<ResponseTextProps, "canned" | "initialFiles" | "onMergeFailed"> {
  transaction: TransactionAttachments;
  getTransactionID: () => string | undefined;
  mergedFiles: TicketAttachment[];
}

function TicketResponseTextField({
  ref,
  control,
  initialValue,
  transaction,
  getTransactionID,
  mergedFiles,
  onUploadingChange,
}: TicketResponseTextFieldProps) {
  const text = useBoundField<Values, RichTextDocument>({ control, name: "richTextObj" });
  // As an effect event, the handler is not a dependency of the effect below, so a new handler
  // alone does not write the list again.
  const setAttachments = useEffectEvent(useBoundField<Values, string[]>({ control, name: "attachments" }).onChange);
  const { files, isUploading, appendUploadedFiles } = useFileUpload();
  // A count instead of a flag, since uploads can overlap: two starts give 2, the first end gives
  // 1, and submitting stays disabled until it is back at 0.
  const [imageUploads, setImageUploads] = useState(0);
  const [hasTiles, setHasTiles] = useState(false);
  // hasTiles is set together with the files, so the effect below writes nothing before the tiles
  // are there. Otherwise its first run would store an empty list, and an untouched response with
  // files would look changed.
  useMountEffect(() => {
    appendUploadedFiles(mergedFiles.map(mapTransactionAttachmentToUploadedFile));
    setHasTiles(true);
  });
  useEffect(() => {
    // A file that has no bucketUrl yet adds nothing to the list, because flatMap drops the empty
    // array.
    if (hasTiles) setAttachments(files.flatMap(({ bucketUrl }) => bucketUrl ?? []));
  }, [hasTiles, files]);
  useEffect(() => onUploadingChange(isUploading || imageUploads > 0), [isUploading, imageUploads, onUploadingChange]);
  // Without a dependency list the handle is renewed after each render, so prepare works with the
  // current files.
  useImperativeHandle(ref, () => ({
    async prepare(document) {
      // Files with a tile do not occur in the text, so their ids are passed beside the document to
      // count as still in use.
      await transaction.cleanUpDeletedInlineImages(
        document,
        files.flatMap(({ remoteID }) => remoteID ?? []),
      );
      return getTransactionID();
    },
  }));

  return (
    <div>
      <FormFieldWrapper labelText="Response text" errorMessage={text.validation.errorMessage}>
        <TicketRichTextField
          aria-label="Response text"
          placeholder="Enter response text"
          data-testid="canned-textarea"
          includeAttachment
          initialValue={initialValue}
          hasError={text.validation.error}
          onChange={text.onChange}
          onBlur={text.element.onBlur}
          onImageUpload={transaction.handleFileUpload}
          setIsUploading={(hasStarted) => setImageUploads((count) => count + (hasStarted ? 1 : -1))}
        />
      </FormFieldWrapper>
      <AttachmentTiles />
    </div>
  );
}
