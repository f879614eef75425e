import { fileBaseName, fileExtension } from "@/foundation/files/file-name";
import { type FileTypeClass, fileTypeOfExtension } from "@/foundation/files/file-type";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";

/** Where a file was added. */
export type FilePlacement = "toolbar" | "paste" | "drag_and_drop" | "action_picker";

/** A file attached to the message being written. */
export interface UploadedFile {
  id: string;
  originalFile: File;
  fileName: string;
  extension: string;
  fileType: FileTypeClass;
  uploadStatus: "uploading" | "uploaded" | "failed";
  /** For the thumbnail. */
  url?: string;
  /** Where the service keeps it; present once it is uploaded. */
  bucketUrl?: string;
  remoteID?: string;
  placement: FilePlacement;
}

export function describeFile(file: File, placement: FilePlacement): UploadedFile {
  const extension = fileExtension(file);
  const fileType = fileTypeOfExtension(extension);
  return {
    id: crypto.randomUUID(),
    originalFile: file,
    fileName: fileBaseName(file),
    extension,
    fileType,
    uploadStatus: "uploading",
    url: fileType === "image" ? URL.createObjectURL(file) : undefined,
    placement,
  };
}

interface StoredFileDetails {
  id: string;
  url?: string;
  name: string;
  type?: string;
  size?: number;
}

/** A file that was uploaded before, such as before a reload. */
export function restoreFile({ id, url, name, type, size = 0 }: StoredFileDetails): UploadedFile {
  const extension = fileExtension(name);
  return {
    id,
    // The file is empty, but its tile shows the real size.
    originalFile: Object.defineProperty(new File([], name, { type }), "size", { value: size }),
    fileName: fileBaseName(name),
    extension,
    fileType: fileTypeOfExtension(extension),
    uploadStatus: "uploaded",
    url,
    bucketUrl: url,
    placement: "toolbar",
  };
}

/** The files that go out with the message: all but those whose upload failed. */
export const getSendableFiles = (files: readonly UploadedFile[]): UploadedFile[] =>
  files.filter((file) => file.uploadStatus !== "failed");

export function describeUploadFailure({ name }: File, error: unknown): string {
  const isTooLarge = isApiError(error) && error.status === HttpStatus.ContentTooLarge;
  return isTooLarge ? `${name} is too large.` : `Couldn't upload ${name}.`;
}
