/*
 * Renders the one button that fits the mode, inside a tooltip: edit for a single file, delete for
 * one of several. A click goes straight to the parent's callback, so the parent decides how a file
 * is replaced or removed.
 */
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Button } from "../button/Button";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./UploadFile.module.css";

interface FileActionsProps {
  mode: "single" | "multiple";
  displayMode: "preview" | "inline";
  onEdit: () => void;
  onDelete: () => void;
}

/** A single file is replaced, one of several is deleted. */
export function FileActions({ mode, displayMode, onEdit, onDelete }: FileActionsProps) {
  // Icon, label, callback and tooltip text all depend on this flag and have to change together.
  const isSingle = mode === "single";
  const isPreview = displayMode === "preview";
  const action = (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerRenderer={
        <Button
          kind="plain"
          size={isPreview ? "sm" : "md"}
          icon={isSingle ? Edit : Delete}
          aria-label={isSingle ? "Edit file" : "Delete file"}
          onClick={isSingle ? onEdit : onDelete}
        />
      }
    >
      {isSingle ? "Replace file" : "Delete file"}
    </Tooltip>
  );
  return isPreview ? <div className={styles["file-actions__wrapper"]}>{action}</div> : action;
}
