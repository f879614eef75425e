/*
 * Renders the signature editor in a teammate's ticket settings and keeps its images in an
 * attachment transaction. The section reads the form field and the permissions, then mounts an
 * editor that owns one transaction. If the stored signature has attachments, an editable editor
 * merges them into that transaction right after mounting. The transaction ID travels from the
 * hook's callback through local state and an effect up to the page, which gets undefined while
 * there is none.
 */
import { useEffect, useState } from "react";
import { useTransactionAttachments } from "@/composer/ticket/attachments/use-transaction-attachments";
import { TicketRichTextField } from "@/composer/ticket/TicketRichTextField";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { showToast } from "@/design-system/toast/toasts";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useEditorField, useTeammate } from "../teammate-context";

export interface SignatureSectionProps {
  /** Each save uses up the transaction that holds the images. */
  signatureSaves: number;
  /** Called once with true and once with false for each upload or merge. */
  onUploadStateChange: (isBusy: boolean) => void;
  setSignatureTransactionID: (id: string | undefined) => void;
}

/**
 * The editor's React key joins the field key and the save count. When the count goes from 0 to 1,
 * React drops the old editor along with its spent transaction and mounts a new one, which merges
 * the stored images again.
 */
export function SignatureSection({ signatureSaves, ...transaction }: SignatureSectionProps) {
  const { isMe } = useTeammate();
  const { resolver: can } = usePermissionResolver();
  const { key, value, error, onChange } = useEditorField("signature");
  // The right to edit one's own signature counts only on one's own profile. The right to edit a
  // teammate's signature is enough by itself on both.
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
    // Reported before the request starts and taken back in finally, so success and failure both
    // end the busy state.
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

  // Spread into the field only when it is editable, so a read-only field gets no upload or delete
  // handlers.
  const imageHandlers = {
    onImageUpload: transaction.handleFileUpload,
    onImageDelete: transaction.handleRemoveFile,
    setIsUploading: onUploadStateChange,
  };
  return (
    <TicketRichTextField
      aria-label="Signature"
      placeholder="Enter signature text"
      readOnly={disabled}
      {...{ initialValue, hasError, onChange }}
      {...(!disabled && imageHandlers)}
    />
  );
}
