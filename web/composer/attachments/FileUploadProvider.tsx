/*
 * Provides the attached files of one scope, with the functions to add, upload and remove them.
 * Files and errors live in a store outside React, so an upload can record its result whether or
 * not the component still renders. Added files go into the store first, are then uploaded side by
 * side, and are patched by id when their upload ends.
 */
import { type ReactNode, useMemo, useState, useSyncExternalStore } from "react";
import { holdPage } from "@/design-system/discard-changes-modal/unsaved-changes";
import { logError } from "@/foundation/observability/log-error";
import { useLatest } from "@/foundation/react/use-latest";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { type AttachmentStore, createAttachmentStore, releaseThumbnail } from "./attachment-store";
import { FileUploadContext } from "./file-upload-context";
import { describeFile, describeUploadFailure, type FilePlacement, type UploadedFile } from "./uploaded-file";

/**
 * What an upload yields; its fields are merged into the file's entry.
 */
export interface StoredFile {
  bucketUrl: string;
  remoteID?: string;
}

interface FileUploadProviderProps {
  /** Keeps the files, and lets their uploads finish, after the provider has unmounted. */
  store?: AttachmentStore;
  /** Whom the files in `store` are for. A callback keeps to the scope that it was rendered in. */
  scope?: string;
  /**
   * A rejection marks the file as failed and adds an error message.
   */
  onUpload: (file: File) => Promise<StoredFile>;
  /**
   * Called after the file has left the store, whatever its upload status.
   */
  onRemove?: (file: UploadedFile) => void;
  mode?: "original" | "resizeImages";
  children: ReactNode;
}

export function FileUploadProvider({ store: givenStore, scope = "", children, ...options }: FileUploadProviderProps) {
  // Created even when a store is given, since hooks cannot be conditional, but then left unused.
  const [ownStore] = useState(createAttachmentStore);
  // Clears just the provider's own store. The files of a given store outlast the provider.
  useUnmountEffect(() => ownStore.clear(scope));
  const store = givenStore ?? ownStore;
  // React compares the results of `read`, so the store has to return the same object until
  // something changes.
  const attachments = useSyncExternalStore(store.subscribe, () => store.read(scope));
  // Lets the actions below stay the same across renders and still use the newest callbacks.
  const latest = useLatest(options);

  const actions = useMemo(() => {
    const find = (id: string) => store.read(scope).files.find((file) => file.id === id);
    const append = (added: UploadedFile[]) => store.change(scope, ({ files }) => ({ files: [...files, ...added] }));
    const update = (id: string, patch: Partial<UploadedFile>) =>
      store.change(scope, ({ files }) => ({
        files: files.map((file) => (file.id === id ? { ...file, ...patch } : file)),
      }));

    // Never rejects because of a failed upload, since the failure is caught here and recorded.
    // Callers need not wait for it.
    async function upload({ id, originalFile }: UploadedFile): Promise<void> {
      const { mode, onUpload } = latest.current;
      // Taken before the first wait, so that the hold is in place as soon as the upload starts.
      const release = holdPage();
      try {
        let file = originalFile;
        // The module for shrinking is loaded when first needed. If loading or shrinking fails, the
        // file is marked as failed like after a failed upload.
        if (mode === "resizeImages") file = await (await import("./shrink-image")).shrinkImage(originalFile);
        // If the file was removed meanwhile, no entry has its id and the patch changes nothing.
        update(id, { ...(await onUpload(file)), uploadStatus: "uploaded" });
      } catch (error) {
        // The failure of a file that the user has already removed is of no interest, and is
        // neither logged nor shown.
        if (!find(id)) return;
        logError("Failed to upload a file:", error);
        update(id, { uploadStatus: "failed" });
        const message = describeUploadFailure(originalFile, error);
        store.change(scope, ({ uploadErrors }) => ({ uploadErrors: [...uploadErrors, { id, message }] }));
      } finally {
        // Also runs after the early return above.
        release();
      }
    }

    const dismissError = (id: string) =>
      store.change(scope, ({ uploadErrors }) => ({ uploadErrors: uploadErrors.filter((error) => error.id !== id) }));

    return {
      appendUploadedFiles: append,
      dismissError,
      handleFilesUpload(added: File[], placement: FilePlacement): void {
        const described = added.map((file) => describeFile(file, placement));
        // The entries must be in the store before the uploads start, because `update` and `find`
        // look them up by id.
        append(described);
        described.forEach(upload);
      },
      removeFile(id: string): void {
        const file = find(id);
        // An unknown id, or a second removal of the same file, ends here, so `onRemove` is not
        // called twice.
        if (!file) return;
        store.change(scope, ({ files }) => ({ files: files.filter((other) => other !== file) }));
        dismissError(id);
        releaseThumbnail(file);
        latest.current.onRemove?.(file);
      },
    };
  }, [store, scope, latest]);

  // `isUploading` is derived from the files and not stored, so it cannot disagree with them.
  const value = useMemo(() => {
    const isUploading = attachments.files.some((file) => file.uploadStatus === "uploading");
    return { ...attachments, ...actions, isUploading };
  }, [attachments, actions]);
  return <FileUploadContext value={value}>{children}</FileUploadContext>;
}
