/*
 * Picks the tile for one attached file and puts it in the removable frame. An image keeps its
 * picture while it uploads and afterwards, but a failed one moves to the details tile, which has
 * room to say "Not uploaded".
 */
import { fileSizeLabel } from "@/foundation/files/file-name";
import { DetailsTile } from "./DetailsTile";
import { ImageTile } from "./ImageTile";
import { RemovableTile } from "./RemovableTile";
import type { UploadedFile } from "./uploaded-file";

interface UploadedFileTileProps {
  file: UploadedFile;
  isTooltipDisabled?: boolean;
  onRemove: () => void;
}

export function UploadedFileTile({ file, isTooltipDisabled, onRemove }: UploadedFileTileProps) {
  const { originalFile, uploadStatus } = file;
  // Only the running upload counts here: "failed" gives false, so the loading state ends with a
  // failure too.
  const isUploading = uploadStatus === "uploading";
  return (
    <RemovableTile
      tooltipContent={`${originalFile.name} (${fileSizeLabel(originalFile.size)})`}
      removeLabel="Remove file"
      isTooltipDisabled={isTooltipDisabled}
      onRemove={onRemove}
    >
      {file.fileType === "image" && uploadStatus !== "failed" ? (
        <ImageTile alt={originalFile.name} url={file.url} isStatusUploading={isUploading} />
      ) : (
        <DetailsTile
          fileName={file.fileName}
          extension={file.extension}
          fileType={file.fileType}
          isStatusUploading={isUploading}
          description={uploadStatus === "failed" ? "Not uploaded" : undefined}
        />
      )}
    </RemovableTile>
  );
}
