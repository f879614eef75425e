/*
 * Draws one picked file as a card or a row: picture or type icon, name and size, upload status,
 * and an action unless disabled. The upload state comes from the parent, which also handles edit
 * and delete. The only state kept here is the object URL of an image, which the hook at the end
 * makes and releases.
 */
import { useEffect, useState } from "react";
import { fileExtension, fileSizeLabel } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { fileTypeIcon } from "../file-type/file-type-look";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import { Text } from "../text/Text";
import { FileActions } from "./FileActions";
import styles from "./UploadFile.module.css";
import { type UploadState, UploadStatusIndicator } from "./UploadStatusIndicator";

export interface ChosenFileState {
  /**
   * Identifies the pick rather than the file, since the same file can be picked twice.
   */
  id: number;
  file: File;
  /** Undefined while uploading. */
  state?: UploadState;
}

interface ChosenFileProps {
  chosen: ChosenFileState;
  mode: "single" | "multiple";
  displayMode: "preview" | "inline";
  disabled: boolean;
  onEdit: () => void;
  onDelete: () => void;
}

/** A picked file with its upload status. */
export function ChosenFile({ chosen, mode, displayMode, disabled, onEdit, onDelete }: ChosenFileProps) {
  const { file, state } = chosen;
  // Undefined on the first render, so a card starts with the type icon even for an image.
  const image = useImageUrl(file);
  const isPreview = displayMode === "preview";
  const type = fileTypeOfExtension(fileExtension(file));
  return (
    <div className={styles[isPreview ? "upload-file__card" : "upload-file__row"]}>
      {isPreview && image ? (
        <img src={image} alt="" className={styles["upload-file__picture"]} />
      ) : (
        <Icon
          source={fileTypeIcon(type)}
          size={isPreview ? "xlarge" : "medium"}
          className={styles["upload-file__type"]}
        />
      )}
      <div className={styles["upload-file__details"]}>
        <Text as="div" semiBold className={styles["upload-file__name"]}>
          {file.name}
        </Text>
        <Text as="div" size="sm" className={styles["upload-file__size"]}>
          {fileSizeLabel(file.size)}
        </Text>
      </div>
      <div className={styles["upload-file__state"]}>
        {state ? <UploadStatusIndicator state={state} withLabel={isPreview} /> : <Loader size="sm" />}
      </div>
      {!disabled && <FileActions {...{ mode, displayMode, onEdit, onDelete }} />}
    </div>
  );
}

function useImageUrl(file: File): string | undefined {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    if (!file.type.startsWith("image/")) return;
    // An object URL keeps the file's data alive until it is revoked, so the cleanup does that when
    // the file changes or the component unmounts.
    const newUrl = URL.createObjectURL(file);
    setUrl(newUrl);
    return () => {
      // Cleared along with the revocation, so that no picture keeps pointing to a dead URL.
      setUrl(undefined);
      URL.revokeObjectURL(newUrl);
    };
  }, [file]);
  return url;
}
