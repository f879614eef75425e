import { type ReactNode, useCallback, useMemo, useRef, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { useLatest } from "@/foundation/react/use-latest";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { FileUploadContext, type UploadError } from "./file-upload-context";
import { shrinkImage } from "./shrink-image";
import { describeFile, type FilePlacement, type UploadedFile } from "./uploaded-file";

export interface StoredFile {
  bucketUrl: string;
  remoteID?: string;
}

interface FileUploadProviderProps {
  onUpload: (file: File) => Promise<StoredFile>;
  onRemove?: (file: UploadedFile) => void;
  mode?: "original" | "resizeImages";
  children: ReactNode;
}

function release({ url }: UploadedFile): void {
  if (url?.startsWith("blob:")) URL.revokeObjectURL(url);
}

export function FileUploadProvider({ onUpload, onRemove, mode = "original", children }: FileUploadProviderProps) {
  const [files, setFiles] = useState<UploadedFile[]>([]);
  const [uploadErrors, setUploadErrors] = useState<UploadError[]>([]);
  const latest = useLatest({ files, onUpload, onRemove, mode });
  const isGone = useRef(false);

  useUnmountEffect(() => {
    isGone.current = true;
    files.forEach(release);
  });

  const change = useCallback((id: string, update: Partial<UploadedFile>) => {
    setFiles((current) => current.map((file) => (file.id === id ? { ...file, ...update } : file)));
  }, []);

  const upload = useCallback(
    async ({ id, originalFile }: UploadedFile) => {
      try {
        const file = latest.current.mode === "resizeImages" ? await shrinkImage(originalFile) : originalFile;
        change(id, { ...(await latest.current.onUpload(file)), uploadStatus: "uploaded" });
      } catch (error) {
        if (isGone.current) return;
        logError("Failed to upload a file:", error);
        change(id, { uploadStatus: "failed" });
        setUploadErrors((errors) => [...errors, { id, message: `Couldn't upload ${originalFile.name}` }]);
      }
    },
    [latest, change],
  );

  const handleFilesUpload = useCallback(
    (added: File[], placement: FilePlacement) => {
      const described = added.map((file) => describeFile(file, placement));
      setFiles((current) => [...current, ...described]);
      described.forEach(upload);
    },
    [upload],
  );

  const removeFile = useCallback(
    (id: string) => {
      const file = latest.current.files.find((other) => other.id === id);
      if (!file) return;
      setFiles((current) => current.filter((other) => other.id !== id));
      release(file);
      latest.current.onRemove?.(file);
    },
    [latest],
  );

  const value = useMemo(
    () => ({
      files,
      isUploading: files.some((file) => file.uploadStatus === "uploading"),
      handleFilesUpload,
      removeFile,
      appendUploadedFiles: (added: UploadedFile[]) => setFiles((current) => [...current, ...added]),
      uploadErrors,
      dismissError: (id: string) => setUploadErrors((errors) => errors.filter((error) => error.id !== id)),
    }),
    [files, handleFilesUpload, removeFile, uploadErrors],
  );
  return <FileUploadContext value={value}>{children}</FileUploadContext>;
}
