import { meanBy } from "es-toolkit";
import { useState } from "react";
import { Accordion } from "@/design-system/accordion/Accordion";
import { Button } from "@/design-system/button/Button";
import { FieldError } from "@/design-system/field/FieldError";
import { ProgressBar } from "@/design-system/progress-bar/ProgressBar";
import { Text } from "@/design-system/text/Text";
import { UploadFile } from "@/design-system/upload-file/UploadFile";
import { Close } from "@/icons/lib/Close";
import { Refresh } from "@/icons/lib/Refresh";
import { PROGRAM_LIMITS } from "../program/program-options";
import { DocumentRow } from "./DocumentRow";
import styles from "./Documents.module.css";
import type { DocumentUploads } from "./use-campaign-document-uploads";

const TITLE = "Supporting documents";

export function DocumentUploadField({ uploads }: { uploads: DocumentUploads }) {
  // The picker would go on showing the chosen file; remounting it keeps it empty.
  const [pickerKey, setPickerKey] = useState(0);
  return (
    <div className={styles.field}>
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
          setPickerKey((key) => key + 1);
        }}
      />
      {uploads.error && (
        <div role="alert">
          <FieldError>{uploads.error}</FieldError>
        </div>
      )}
      {uploads.queue.length > 0 && <UploadPanel uploads={uploads} />}
      {uploads.documentIds.map((id) => (
        <DocumentRow key={id} documentId={id} onRemove={() => uploads.removeDocument(id)} />
      ))}
    </div>
  );
}

function UploadPanel({ uploads: { queue, retry, removeQueued } }: { uploads: DocumentUploads }) {
  const [isOpen, setIsOpen] = useState(true);
  const hasFailed = queue.some(({ status }) => status === "error");
  const progress = Math.round(meanBy(queue, (item) => item.progress));
  return (
    <Accordion
      fullWidthContent
      kind={hasFailed ? "error" : undefined}
      label={hasFailed ? "Some files could not upload. Retry or remove them." : `${TITLE}: ${progress}%`}
      isOpen={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
    >
      {queue.map(({ key, file: { name }, progress: percent, status }) => (
        <div key={key} className={styles.row}>
          <div className={styles.texts}>
            <Text>{name}</Text>
            {status === "error" ? (
              <div role="alert">
                <FieldError>Upload failed. Retry or remove this file.</FieldError>
              </div>
            ) : (
              <ProgressBar size="small" percent={percent} aria-label={`Uploading ${name}`} />
            )}
          </div>
          {status === "error" && (
            <Button kind="plain" size="sm" icon={Refresh} aria-label={`Retry ${name}`} onClick={() => retry(key)} />
          )}
          <Button kind="plain" size="sm" icon={Close} aria-label={`Remove ${name}`} onClick={() => removeQueued(key)} />
        </div>
      ))}
    </Accordion>
  );
}
