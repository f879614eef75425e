/*
 * Shows the card's image with buttons to edit or delete it, and opens the image editor in a
 * popover. Uploads run through a hook that stores the new address in the form; until then a
 * placeholder stands in, unless an earlier image is present. A local preview is preferred to the
 * stored address when there is one, and an error takes the place of the picture.
 */
import { type MouseEvent, useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Popover } from "@/design-system/popover/Popover";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Image } from "@/icons/lib/Image";
import parts from "../../preview/message-parts.module.css";
import { ImageDropdownContent } from "./ImageDropdownContent";
import styles from "./MessageEditor.module.css";
import { useImageUpload } from "./use-image-upload";
import { useMessagePart } from "./use-message-part";

interface ImageDropdownProps {
  /** The user has just added the image area. */
  opensEditor: boolean;
  onHide: () => void;
  onUploadingChange: (isUploading: boolean) => void;
}

/** The card's image, with the popover that changes it. */
export function ImageDropdown({ opensEditor, onHide, onUploadingChange }: ImageDropdownProps) {
  const { element, getError, changeElement } = useMessagePart();
  const { image } = element;
  // Read on mount only, so the parent has to set opensEditor in the same render that first shows
  // the image area.
  const [isEditorOpen, setIsEditorOpen] = useState(opensEditor);
  // Replaces the whole image, so the description of the previous picture isn't carried over to the
  // new one.
  const { localPreviewUrl, isUploading, upload, discardUpload } = useImageUpload((url) =>
    changeElement({ image: { url, alternative_text: "" } }),
  );
  const error = getError("element.image.url");

  useEffect(() => {
    onUploadingChange(isUploading);
    // Runs when the image area goes away as well. Without it, deleting the area during an upload
    // would leave the parent believing that one is still running.
    return () => onUploadingChange(false);
  }, [isUploading, onUploadingChange]);

  function remove(event: MouseEvent) {
    // The delete button lies inside the popover's trigger, so its click would otherwise reach the
    // trigger too.
    event.stopPropagation();
    // Clears the form's image, while onHide removes the area. Both are needed, as the parent
    // tracks the area separately and would go on showing it empty.
    changeElement({ image: undefined });
    onHide();
  }

  const area = (
    <div className={styles.image}>
      {image?.url && !error ? (
        <img className={parts.image} src={localPreviewUrl ?? image.url} alt={image.alternative_text ?? ""} />
      ) : (
        <div className={styles.image__empty}>
          <Icon source={Image} size="large" />
          {isUploading ? "Uploading…" : (error ?? "Choose an image")}
        </div>
      )}
      <div className={styles.image__actions}>
        <Button kind="float" size="xs" icon={Edit} aria-label="Edit image" aria-expanded={isEditorOpen} />
        <Button kind="float" size="xs" icon={Delete} aria-label="Delete image" onClick={remove} />
      </div>
    </div>
  );

  return (
    <Popover
      portal
      placement="left-start"
      flipOptions={{ fallbackPlacements: ["left-end", "bottom", "top"] }}
      offsetSize={20}
      floatingStrategy="fixed"
      ariaLabel="Edit image"
      isVisible={isEditorOpen}
      onOpen={() => setIsEditorOpen(true)}
      onClose={() => setIsEditorOpen(false)}
      triggerRenderer={area}
    >
      <ImageDropdownContent onUpload={upload} onLibraryChoice={discardUpload} onDone={() => setIsEditorOpen(false)} />
    </Popover>
  );
}
