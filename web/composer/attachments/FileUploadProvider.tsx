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
  /** Whom the files are for. Each scope has its own, and a callback keeps to the scope that it was rendered in. */
  scope?: string;
  onUpload: (file: File) => Promise<StoredFile>;
  onRemove?: (file: UploadedFile) => void;
  mode?: "original" | "resizeImages";
  children: ReactNode;
}

function release({ url }: UploadedFile): void {
  if (url?.startsWith("blob:")) URL.revokeObjectURL(url);
}

const NONE: never[] = [];

/** A list for each scope: the current scope's, its setter, and all of them. */
function useScopedList<Item>(scope: string) {
  const [lists, setLists] = useState<Record<string, Item[]>>({});
  const setList = useCallback(
    (change: (items: Item[]) => Item[]) => setLists((all) => ({ ...all, [scope]: change(all[scope] ?? NONE) })),
    [scope],
  );
  const list: Item[] = lists[scope] ?? NONE;
  return [list, setList, lists] as const;
}

export function FileUploadProvider({
  scope = "",
  onUpload,
  onRemove,
  mode = "original",
  children,
}: FileUploadProviderProps) {
  const [files, setFiles, filesByScope] = useScopedList<UploadedFile>(scope);
  const [uploadErrors, setUploadErrors] = useScopedList<UploadError>(scope);
  const latest = useLatest({ filesByScope, onUpload, onRemove, mode });
  const isGone = useRef(false);

  useUnmountEffect(() => {
    isGone.current = true;
    Object.values(filesByScope).flat().forEach(release);
  });

  const change = useCallback(
    (id: string, update: Partial<UploadedFile>) => {
      setFiles((current) => current.map((file) => (file.id === id ? { ...file, ...update } : file)));
    },
    [setFiles],
  );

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
    [latest, change, setUploadErrors],
  );

  const handleFilesUpload = useCallback(
    (added: File[], placement: FilePlacement) => {
      const described = added.map((file) => describeFile(file, placement));
      setFiles((current) => [...current, ...described]);
      described.forEach(upload);
    },
    [upload, setFiles],
  );

  const removeFile = useCallback(
    (id: string) => {
      const file = latest.current.filesByScope[scope]?.find((other) => other.id === id);
      if (!file) return;
      setFiles((current) => current.filter((other) => other.id !== id));
      release(file);
      latest.current.onRemove?.(file);
    },
    [latest, scope, setFiles],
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
    [files, handleFilesUpload, removeFile, uploadErrors, setFiles, setUploadErrors],
  );
  return <FileUploadContext value={value}>{children}</FileUploadContext>;
}
