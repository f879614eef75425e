import { ToastList } from "@/design-system/toast/ToastList";
import styles from "./AttachmentTiles.module.css";
import { useFileUpload } from "./file-upload-context";
import { UploadedFileTile } from "./UploadedFileTile";

/** The files that go out with the message, in a strip that scrolls sideways. */
export function AttachmentTiles() {
  const { files, removeFile, uploadErrors, dismissError } = useFileUpload();
  return (
    <>
      {files.length > 0 && (
        <div className={styles.strip}>
          {files.map((file) => (
            <UploadedFileTile key={file.id} file={file} onRemove={() => removeFile(file.id)} />
          ))}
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
            onClose: () => dismissError(id),
          }))}
        />
      )}
    </>
  );
}
