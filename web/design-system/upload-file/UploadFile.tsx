/*
 * Takes files from a hidden input or a drop and sends both through `take`, which checks them,
 * lists the accepted ones and calls `onUpload`. A listed file shows a loader until that call
 * settles, then its result. Single mode holds at most one file, hides the drop zone while it is
 * there and reopens the picker to replace it; multiple mode appends files and lets the user delete
 * them.
 */
import { useId, useRef, useState } from "react";
import { FileUpload } from "@/icons/lib/FileUpload";
import { Button } from "../button/Button";
import type { ButtonKind } from "../button/button.types";
import { classNames } from "../class-names";
import { FieldDescription } from "../field/FieldDescription";
import { FieldError } from "../field/FieldError";
import { followRemoval } from "../focus/focus-return";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { ChosenFile, type ChosenFileState } from "./ChosenFile";
import { getRefusal } from "./file-rules";
import styles from "./UploadFile.module.css";
import type { UploadState } from "./UploadStatusIndicator";
import { useFileDrop } from "./use-file-drop";

interface UploadFileProps {
  /** Receives the accepted files. Reject the promise to mark the upload as failed. */
  onUpload: (files: File[]) => unknown;
  /** Called with the file that the user removed from the list. */
  onDelete?: (file: File) => void;
  mode?: "single" | "multiple";
  displayMode?: "preview" | "inline";
  /** As for a file input. */
  accept?: string;
  /** Bytes. */
  maxSize?: number;
  description?: string;
  buttonKind?: ButtonKind;
  ariaLabel?: string;
  disabled?: boolean;
  className?: string;
}

/**
 * Shared by the fields of the page and only counted up, so that ids stay unique among them.
 */
let lastId = 0;

/** A field for picking or dropping files. */
export function UploadFile({
  onUpload,
  onDelete,
  mode = "multiple",
  displayMode = "inline",
  accept,
  maxSize,
  description,
  buttonKind = "secondary",
  ariaLabel = "Upload file",
  disabled = false,
  className,
}: UploadFileProps) {
  const [chosen, setChosen] = useState<ChosenFileState[]>([]);
  const [refusal, setRefusal] = useState<string>();
  const inputRef = useRef<HTMLInputElement>(null);
  const notesId = useId();
  const isSingle = mode === "single";

  async function take(files: File[]) {
    // Only the first refused file is named, even if there are more. With none refused, an older
    // message is cleared.
    const refused = files.find((file) => getRefusal(file, { accept, maxSize }));
    setRefusal(refused && `${refused.name}: ${getRefusal(refused, { accept, maxSize })}`);
    // A drop isn't bound by the input's `accept` or `multiple`, so both are enforced here: of
    // three fitting files dropped in single mode, the first is taken.
    const accepted = files.filter((file) => !getRefusal(file, { accept, maxSize })).slice(0, isSingle ? 1 : undefined);
    // With nothing accepted, the files already chosen stay.
    if (accepted.length === 0) return;

    const added = accepted.map((file) => ({ id: ++lastId, file }));
    const ids = added.map(({ id }) => id);
    setChosen((current) => (isSingle ? added : [...current, ...added]));
    // Works by id on the list as it is by then. A file that was removed or replaced during the
    // upload matches nothing, so its late result is dropped.
    const finish = (state: UploadState) =>
      setChosen((current) => current.map((item) => (ids.includes(item.id) ? { ...item, state } : item)));
    try {
      // A return value that isn't a promise counts as success, a synchronous throw as failure.
      await onUpload(accepted);
      finish({ status: "success" });
    } catch {
      finish({ status: "error" });
    }
  }

  // Doesn't stop a running upload. Replacing a single file doesn't come through here, so
  // `onDelete` isn't called then.
  function remove(removed: ChosenFileState) {
    setChosen((current) => current.filter(({ id }) => id !== removed.id));
    onDelete?.(removed.file);
  }

  const { isOver, dropProps } = useFileDrop(take, disabled);
  const choose = () => inputRef.current?.click();
  // Without notes, the button gets no reference to an element that isn't rendered.
  const notes = refusal || description ? notesId : undefined;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for parts of a form.
    <div
      {...dropProps}
      role="group"
      aria-label={ariaLabel}
      aria-disabled={disabled || undefined}
      onFocus={({ target }) => followRemoval(target)}
      className={classNames(styles["upload-file"], className)}
    >
      <input
        ref={inputRef}
        type="file"
        hidden
        accept={accept}
        multiple={!isSingle}
        disabled={disabled}
        onChange={({ target }) => {
          // Copied to an array before the reset below empties the input's files.
          void take([...(target.files ?? [])]);
          // Reset, so that the same file can be chosen again.
          target.value = "";
        }}
      />
      {(!isSingle || chosen.length === 0) && (
        <div
          className={classNames(
            styles["upload-file__dropzone"],
            isOver && styles["upload-file__dropzone--over"],
            disabled && styles["upload-file__dropzone--disabled"],
          )}
        >
          <Icon source={FileUpload} size="large" />
          <Text as="div">{isSingle ? "Drop a file here, or" : "Drop files here, or"}</Text>
          <Button kind={buttonKind} size="sm" disabled={disabled} aria-describedby={notes} onClick={choose}>
            {isSingle ? "Choose file" : "Choose files"}
          </Button>
        </div>
      )}
      {chosen.map((item) => (
        <ChosenFile
          key={item.id}
          chosen={item}
          mode={mode}
          displayMode={displayMode}
          disabled={disabled}
          onEdit={choose}
          onDelete={() => remove(item)}
        />
      ))}
      {notes && (
        <div id={notesId} aria-live="polite" className={styles["upload-file__notes"]}>
          {refusal && <FieldError>{refusal}</FieldError>}
          {description && <FieldDescription as="div">{description}</FieldDescription>}
        </div>
      )}
    </div>
  );
}
