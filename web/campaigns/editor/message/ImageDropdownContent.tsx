/*
 * Lets the user choose the card's image, either by uploading a file or from a library, and
 * describe it for screen readers. An upload is handed to the parent, which stores its result
 * later, while a library image is written to the form at once. Both end up in the same image
 * field, which the description field then edits.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Input } from "@/design-system/input/Input";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { UploadFile } from "@/design-system/upload-file/UploadFile";
import { getLibraryImage, LIBRARY_IMAGE_NAMES } from "../../model/image-library";
import styles from "./MessageEditor.module.css";
import { useMessagePart } from "./use-message-part";

interface ImageDropdownContentProps {
  /**
   * Called just when a file was picked, as an empty selection is skipped.
   */
  onUpload: (file: File) => Promise<void>;
  onLibraryChoice: () => void;
  onDone: () => void;
}

/**
 * The ids are matched by the source state: "custom" shows the upload and anything else the
 * library.
 */
const SOURCES = [
  { id: "custom", label: "Custom" },
  { id: "library", label: "Library" },
];
/**
 * In bytes: 5 × 1024 × 1024 = 5,242,880.
 */
const MAX_BYTES = 5 * 1024 * 1024;

export function ImageDropdownContent({ onUpload, onLibraryChoice, onDone }: ImageDropdownContentProps) {
  const { element, changeElement } = useMessagePart();
  // Undefined until an image is stored. The description is disabled until then, because it is
  // saved as part of the image and has nowhere else to go.
  const { image } = element;
  // Starts on the upload each time the content mounts, even if the current image came from the
  // library.
  const [source, setSource] = useState("custom");

  return (
    <div className={styles.panel}>
      <SegmentedControl
        fullWidth
        size="sm"
        buttons={SOURCES}
        currentId={source}
        onButtonClick={(id) => setSource(id)}
      />
      {source === "custom" ? (
        <UploadFile
          mode="single"
          displayMode="preview"
          ariaLabel="Upload image"
          accept="image/png,image/jpeg,image/gif"
          maxSize={MAX_BYTES}
          description="Max. 640x300px | png, jpg, gif, jpeg"
          onUpload={([file]) => file && onUpload(file)}
        />
      ) : (
        <div className={styles.library}>
          {LIBRARY_IMAGE_NAMES.map(getLibraryImage).map((example) => (
            <button
              key={example.url}
              type="button"
              className={styles.library__image}
              aria-pressed={example.url === image?.url}
              onClick={() => {
                // Comes first because an upload that finishes later writes to the same field and
                // would replace the image chosen here.
                onLibraryChoice();
                // Brings the library's own description along, which the user can then change in
                // the field below.
                changeElement({ image: example });
              }}
            >
              <img src={example.url} alt={example.alternative_text} />
            </button>
          ))}
        </div>
      )}
      <Input
        id="rich-message-image-alternative-text"
        labelText="Alternative text"
        labelAdornment={
          <LabelInfoTooltip content="Alternative text is essential for people with disabilities who use screen readers." />
        }
        placeholder="Describe the image"
        addMarginBottom={false}
        disabled={!image}
        value={image?.alternative_text ?? ""}
        onChange={({ target }) => image && changeElement({ image: { ...image, alternative_text: target.value } })}
      />
      <Button kind="primary" size="sm" className={styles.panel__done} onClick={onDone}>
        Done
      </Button>
    </div>
  );
}
