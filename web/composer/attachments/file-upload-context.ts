import { createContext, useContext } from "react";
import type { FilePlacement, UploadedFile } from "./uploaded-file";

export interface UploadError {
  id: string;
  message: string;
}

export interface FileUpload {
  files: UploadedFile[];
  isUploading: boolean;
  handleFilesUpload: (files: File[], placement: FilePlacement) => void;
  removeFile: (id: string) => void;
  /** Adds files that are stored already. */
  appendUploadedFiles: (files: UploadedFile[]) => void;
  uploadErrors: UploadError[];
  dismissError: (id: string) => void;
}

export const FileUploadContext = createContext<FileUpload | null>(null);

/** The files attached to the message that is being written. */
export function useFileUpload(): FileUpload {
  const value = useContext(FileUploadContext);
  if (!value) throw new Error("Files can only be attached inside a composer.");
  return value;
}
