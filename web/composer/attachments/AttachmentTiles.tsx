/*
 * Shows the attached files as a row of tiles with buttons to scroll it, and the upload errors as
 * toasts next to it. Files, errors and the functions that change them come from the upload
 * context, so this must be rendered below its provider. The component itself keeps nothing but the
 * scrolling element, from which the scroll hook works out which buttons are needed.
 */
import { type ReactNode, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useHorizontalScroll } from "@/design-system/measurement/use-horizontal-scroll";
import { ToastList } from "@/design-system/toast/ToastList";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import styles from "./AttachmentTiles.module.css";
import { useFileUpload } from "./file-upload-context";
import { UploadedFileTile } from "./UploadedFileTile";

const STEP = 208;

interface AttachmentTilesProps {
  /** Tiles in front of those of the files. */
  extraAttachments?: (isTooltipDisabled: boolean) => ReactNode;
}

/** A horizontally scrolling strip of the message's attachments, with any upload errors. */
export function AttachmentTiles({ extraAttachments }: AttachmentTilesProps) {
  // A file and its upload error share an id. Removing the file through the provider takes its
  // error away as well.
  const { files, removeFile, uploadErrors, dismissError } = useFileUpload();
  // Held in state and not in a ref object, because the strip is missing while there is nothing to
  // show. Setting it on mount renders again, and the hook then gets the real element.
  const [strip, setStrip] = useState<HTMLDivElement | null>(null);
  // Tooltips are switched off on the tiles during scrolling, as they would otherwise pop up while
  // tiles pass under the pointer.
  const { canScrollLeft, canScrollRight, isScrolling, scroll } = useHorizontalScroll(strip, STEP);
  return (
    <>
      {(files.length > 0 || extraAttachments) && (
        <div className={styles.frame}>
          <div ref={setStrip} className={styles.strip}>
            {extraAttachments?.(isScrolling)}
            {files.map((file) => (
              <UploadedFileTile
                key={file.id}
                file={file}
                isTooltipDisabled={isScrolling}
                onRemove={() => removeFile(file.id)}
              />
            ))}
          </div>
          {canScrollLeft && (
            <Button
              kind="float"
              size="xs"
              className={styles.previous}
              icon={ChevronLeft}
              aria-label="Earlier files"
              onClick={() => scroll("left")}
            />
          )}
          {canScrollRight && (
            <Button
              kind="float"
              size="xs"
              className={styles.next}
              icon={ChevronRight}
              aria-label="Further files"
              onClick={() => scroll("right")}
            />
          )}
        </div>
      )}
      {uploadErrors.length > 0 && (
        <ToastList
          animationType="fade"
          toasts={uploadErrors.map(({ id, message }) => ({
            id,
            kind: "error" as const,
            content: message,
            removable: true,
            // Closing a toast drops the message alone; the failed file keeps its tile.
            onClose: () => dismissError(id),
          }))}
        />
      )}
    </>
  );
}
