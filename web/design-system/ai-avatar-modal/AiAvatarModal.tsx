/*
 * Lets the user generate a picture, look at it and hand it over for saving. The owner does the
 * generating and the saving and reports their progress through props; the dialog itself keeps just
 * the latest image and an error text. A generated file gets an object URL for the preview, while
 * the file itself goes to `onAvatarUpload`.
 */
import { useEffect, useState } from "react";
import { Sparkles } from "@/icons/lib/Sparkles";
import { type AvatarUploadRequest, UPLOAD_FAILURE } from "../avatar-upload/avatar-upload.types";
import { Button } from "../button/Button";
import { FieldError } from "../field/FieldError";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import { Modal } from "../modal/Modal";
import { Text } from "../text/Text";
import styles from "./AiAvatarModal.module.css";

interface AiAvatarModalProps {
  /** Resolves to the generated image, or to nothing on failure. */
  generateAvatar: () => Promise<File | null>;
  isGenerating: boolean;
  /** How many images can be generated before a cool-down. */
  limit?: number;
  isLimitReached?: boolean;
  /** When the wait ends, as a text. */
  nextAvailableTime?: string | null;
  onAvatarUpload: (request: AvatarUploadRequest) => void;
  /** The image is being saved. */
  isUpdatingSettings?: boolean;
  onClose: () => void;
}

/** A dialog for generating an avatar with AI. */
export function AiAvatarModal({
  generateAvatar,
  isGenerating,
  limit,
  isLimitReached = false,
  nextAvailableTime,
  onAvatarUpload,
  isUpdatingSettings = false,
  onClose,
}: AiAvatarModalProps) {
  // The file is what gets uploaded; the address is what the `img` element shows. They are set
  // together, so they belong to the same picture.
  const [image, setImage] = useState<{ file: File; address: string }>();
  const [error, setError] = useState<string>();
  // An object URL holds on to its file until it is revoked. The cleanup runs when another image
  // replaces this one and when the dialog unmounts, so at most the current picture stays in
  // memory.
  useEffect(() => () => image && URL.revokeObjectURL(image.address), [image]);

  async function generate() {
    setError(undefined);
    // A rejected promise is treated like a null result, so both end in the same error text. An
    // earlier picture stays in place and can still be saved.
    const file = await generateAvatar().catch(() => null);
    if (file) setImage({ file, address: URL.createObjectURL(file) });
    else setError("No picture was generated. Try again.");
  }

  function save() {
    if (!image) return;
    setError(undefined);
    // The dialog doesn't close itself after a successful upload; that is up to the owner. On
    // failure the owner's message is shown, or `UPLOAD_FAILURE` when it gives none.
    onAvatarUpload({
      file: image.file,
      onSuccess: () => setError(undefined),
      onError: (message = UPLOAD_FAILURE) => setError(message),
    });
  }

  // Blocks a new generation while a picture is being made or saved, so the image can't change
  // during an upload.
  const isBusy = isGenerating || isUpdatingSettings;
  return (
    <Modal
      title="Create AI avatar"
      size="small"
      onClose={onClose}
      footer={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button kind="primary" disabled={!image || isGenerating} loading={isUpdatingSettings} onClick={save}>
            Save picture
          </Button>
        </>
      }
    >
      <div className={styles["ai-avatar"]} aria-busy={isGenerating}>
        <div className={styles["ai-avatar__picture"]}>
          {image ? <img src={image.address} alt="Generated avatar" /> : <Icon source={Sparkles} size="xxlarge" />}
          {isGenerating && (
            <div className={styles["ai-avatar__progress"]}>
              <Loader />
            </div>
          )}
        </div>
        <Button icon={Sparkles} disabled={isBusy || isLimitReached} onClick={generate}>
          {image ? "Generate another" : "Generate picture"}
        </Button>
        {isLimitReached ? (
          <Text as="div" size="sm" className={styles["ai-avatar__limit"]}>
            Limit of AI avatars reached. Generate more {nextAvailableTime ? `on ${nextAvailableTime}` : "later"}.
          </Text>
        ) : (
          limit !== undefined && (
            <Text as="div" size="sm" className={styles["ai-avatar__limit"]}>
              You can generate up to {limit} pictures.
            </Text>
          )
        )}
        {error && <FieldError>{error}</FieldError>}
      </div>
    </Modal>
  );
}
