/*
 * Draws the formatting buttons of a ticket editor as one action bar. The marks, lists and link
 * come from `useTicketFormattingOptions`, along with the keys of those active at the selection.
 * Image and attachment buttons are added behind them on request, and have no active state.
 */
import { useContext, useId } from "react";
import type { Path } from "slate";
import { ActionBar } from "@/design-system/action-bar/ActionBar";
import { classNames } from "@/design-system/class-names";
import { noop } from "@/foundation/async/noop";
import { Attachment } from "@/icons/lib/Attachment";
import { Image } from "@/icons/lib/Image";
import { FileUploadContext } from "../../attachments/file-upload-context";
import { pickFiles } from "../../attachments/pick-files";
import { useImageInsert } from "../images/use-image-insert";
import styles from "./TextFormattingToolbar.module.css";
import { toFormattingOption, useTicketFormattingOptions } from "./use-ticket-formatting-options";

interface TextFormattingToolbarProps {
  /**
   * Receives the path of a link whose editor should open.
   */
  setJustInsertedLinkPath?: (path: Path) => void;
  includeImage?: boolean;
  /** Needs a `FileUploadProvider` around the toolbar. */
  includeAttachment?: boolean;
  /**
   * Announced through `aria-disabled`, which doesn't stop clicks itself, so the handlers have to
   * ignore them.
   */
  disabled?: boolean;
  withSpacing?: boolean;
  className?: string;
}

export function TextFormattingToolbar({
  setJustInsertedLinkPath = noop,
  includeImage = false,
  includeAttachment = false,
  disabled = false,
  withSpacing = false,
  className,
}: TextFormattingToolbarProps) {
  const id = useId();
  const { formattingOptions, activeOptions } = useTicketFormattingOptions(setJustInsertedLinkPath, disabled);
  const { handleImageInsertClick } = useImageInsert();
  const fileUpload = useContext(FileUploadContext);
  // The files are reported with "toolbar" as their source.
  const attach = () => pickFiles((files) => fileUpload?.handleFilesUpload(files, "toolbar"));

  const options = [...formattingOptions];
  if (includeImage) {
    const image = { key: "image", label: "Insert Image", icon: Image };
    // The hook's own options check `disabled` when clicked. These are made here, so they get
    // `noop` instead.
    options.push(toFormattingOption(image, disabled ? noop : handleImageInsertClick));
  }
  if (includeAttachment) {
    const attachment = { key: "attachment", label: "Attachment", icon: Attachment };
    // The tooltip differs from the label, so it is set over what `toFormattingOption` returns.
    options.push({ ...toFormattingOption(attachment, disabled ? noop : attach), tooltipContent: "Attach file" });
  }

  return (
    <div
      role="toolbar"
      aria-label="Text formatting"
      aria-disabled={disabled}
      className={classNames(styles.toolbar, withSpacing && styles["with-spacing"], className)}
    >
      <ActionBar id={id} size="sm" portal options={options} activeOptionKeys={activeOptions} />
    </div>
  );
}
