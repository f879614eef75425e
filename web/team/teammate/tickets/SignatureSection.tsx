import { isEqual } from "es-toolkit";
import { useEffect, useState } from "react";
import { Editor, type Path } from "slate";
import { Slate } from "slate-react";
import { useTransactionAttachments } from "@/composer/ticket/attachments/use-transaction-attachments";
import { createTicketEditor } from "@/composer/ticket/create-ticket-editor";
import { toEditableDocument } from "@/composer/ticket/editable-document";
import { changeAndForgetHistory } from "@/composer/ticket/editor-commands";
import { TextFormattingToolbar } from "@/composer/ticket/formatting/TextFormattingToolbar";
import { TicketEditable } from "@/composer/ticket/TicketEditable";
import { classNames } from "@/design-system/class-names";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { showToast } from "@/design-system/toast/toasts";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import styles from "../Teammate.module.css";
import { useEditorField, useTeammate } from "../teammate-context";

export interface SignatureSectionProps {
  /** Each save uses up the transaction that holds the images. */
  signatureSaves: number;
  /** Called once with true and once with false for each upload or merge. */
  onUploadStateChange: (isBusy: boolean) => void;
  setSignatureTransactionID: (id: string | undefined) => void;
}

export function SignatureSection({ signatureSaves, ...transaction }: SignatureSectionProps) {
  const { isMe } = useTeammate();
  const { resolver: can } = usePermissionResolver();
  const { key, value, error, onChange } = useEditorField("signature");
  const disabled = !(isMe && can("EditOwnSignature")) && !can("EditTeammateSignature");
  return (
    <SettingsSection
      title="Signature"
      description="Signature is automatically added at the bottom of every ticket reply."
    >
      <FieldGroup error={error} stretch>
        <SignatureEditor
          key={`${key} ${signatureSaves}`}
          initialValue={value}
          hasError={error !== undefined}
          {...{ disabled, onChange }}
          {...transaction}
        />
      </FieldGroup>
    </SettingsSection>
  );
}

interface SignatureEditorProps extends Omit<SignatureSectionProps, "signatureSaves"> {
  initialValue: RichTextDocument;
  hasError: boolean;
  disabled: boolean;
  onChange: (signature: RichTextDocument) => void;
}

function createSignatureEditor(stored: RichTextDocument) {
  const editor = createTicketEditor({ keepFormatting: () => true });
  editor.children = toEditableDocument(stored);
  changeAndForgetHistory(editor, () => Editor.normalize(editor, { force: true }));
  return { editor, stored, normalized: editor.children };
}

/** Each editor has a transaction of its own, which starts with the images of the stored signature. */
function SignatureEditor({
  initialValue,
  hasError,
  disabled,
  onChange,
  onUploadStateChange,
  setSignatureTransactionID,
}: SignatureEditorProps) {
  const { account, ticketAgent } = useTeammate();
  const [{ editor, stored, normalized }] = useState(() => createSignatureEditor(initialValue));
  const [justInsertedLinkPath, setJustInsertedLinkPath] = useState<Path | null>(null);
  const [transactionID, setTransactionID] = useState<string>();
  const transaction = useTransactionAttachments({
    type: "agent",
    agentID: account.account_id,
    onChange: (created) => setTransactionID(created.transactionID),
  });
  // Through state, so that the late response for an editor that is gone doesn't reach the page.
  useEffect(() => setSignatureTransactionID(transactionID), [transactionID, setSignatureTransactionID]);

  useMountEffect(() => {
    if (disabled || !ticketAgent?.signature?.attachments?.length) return;
    onUploadStateChange(true);
    transaction
      .handleMergeAttachments()
      .catch(() => {
        // An empty transaction would replace the stored images.
        setTransactionID(undefined);
        showToast({ kind: "error", content: "Couldn't merge already added attachments" });
      })
      .finally(() => onUploadStateChange(false));
  });

  const imageHandlers = {
    onImageUpload: transaction.handleFileUpload,
    onImageDelete: transaction.handleRemoveFile,
    setIsUploading: onUploadStateChange,
  };
  return (
    <Slate
      editor={editor}
      initialValue={normalized}
      // Normalizing a stored signature is not an edit.
      onValueChange={(document) => onChange(isEqual(document, normalized) ? stored : document)}
    >
      <div
        className={classNames(
          styles.signature,
          hasError && styles["signature--error"],
          disabled && styles["signature--read-only"],
        )}
      >
        <div className={styles.signature__text}>
          <TicketEditable
            aria-label="Signature"
            role="textbox"
            aria-readonly={disabled}
            aria-invalid={hasError}
            placeholder="Enter signature text"
            readOnly={disabled}
            // Slate sets a minimum height inline, which a class can't override.
            style={{ minHeight: "var(--spacing-16)" }}
            {...{ justInsertedLinkPath, setJustInsertedLinkPath }}
            {...(!disabled && imageHandlers)}
          />
        </div>
        {!disabled && (
          <TextFormattingToolbar includeImage withSpacing setJustInsertedLinkPath={setJustInsertedLinkPath} />
        )}
      </div>
    </Slate>
  );
}
