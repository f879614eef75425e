/*
 * Shows the document picker with two lists below it: files that are uploading or have failed, and
 * documents that are already attached. Both lists come from the `uploads` object passed in, so the
 * only state held here is the key of the picker. A chosen file goes to `addFiles`, appears as a
 * queue row while it uploads, and comes back as a document id once the upload has succeeded.
 */
import { meanBy } from "es-toolkit";
import { useState } from "react";
import { FieldError } from "@/design-system/field/FieldError";
import { followRemoval } from "@/design-system/focus/focus-return";
import { UploadFile } from "@/design-system/upload-file/UploadFile";
import { PROGRAM_LIMITS } from "../program/program-options";
import { DocumentRow } from "./DocumentRow";
import styles from "./Documents.module.css";
import { UploadPanel, UploadRow } from "./UploadPanel";
import type { DocumentUploads } from "./use-campaign-document-uploads";

const TITLE = "Supporting documents";

export function DocumentUploadField({ uploads }: { uploads: DocumentUploads }) {
  // The picker would go on showing the chosen file; remounting it keeps it empty.
  const [pickerKey, setPickerKey] = useState(0);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches the focus of its controls.
    <div className={styles.field} onFocus={({ target }) => followRemoval(target)}>
      <UploadFile
        key={pickerKey}
        mode="single"
        displayMode="preview"
        ariaLabel={TITLE}
        accept={PROGRAM_LIMITS.documentTypes}
        maxSize={PROGRAM_LIMITS.documentSize}
        description={`Optional. Up to ${PROGRAM_LIMITS.documents} PDF, PNG or JPEG files of 10 MB each.`}
        disabled={uploads.remainingSlots === 0}
        onUpload={(files) => {
          uploads.addFiles(files);
          // This runs even when `addFiles` turned the files down, so a refused choice doesn't stay
          // in the picker either.
          setPickerKey((key) => key + 1);
        }}
      />
      {uploads.error && (
        <div role="alert">
          <FieldError>{uploads.error}</FieldError>
        </div>
      )}
      {uploads.queue.length > 0 && <UploadQueue uploads={uploads} />}
      {uploads.documentIds.map((id) => (
        <DocumentRow key={id} documentId={id} onRemove={() => uploads.removeDocument(id)} />
      ))}
    </div>
  );
}

/**
 * Needs a non-empty queue, because the mean of no items is NaN. Files at 100 and 25 average 62.5
 * and show as 63. A finished file leaves the queue, so the figure can drop: once the first one is
 * gone, the panel shows 25.
 */
function UploadQueue({ uploads: { queue, retry, removeQueued } }: { uploads: DocumentUploads }) {
  // One failed file puts the whole panel in its error state, even while others are still
  // uploading.
  const hasFailed = queue.some(({ status }) => status === "error");
  return (
    <UploadPanel
      title={TITLE}
      progress={Math.round(meanBy(queue, (item) => item.progress))}
      errorMessage={hasFailed ? "Some files could not upload. Retry or remove them." : undefined}
    >
      {queue.map(({ key, file, progress, status }) => (
        <UploadRow
          key={key}
          title={file.name}
          progress={progress}
          errorMessage={status === "error" ? "Upload failed. Retry or remove this file." : undefined}
          onRetry={() => retry(key)}
          onClose={() => removeQueued(key)}
        />
      ))}
    </UploadPanel>
  );
}
