/*
 * Offers the preset avatars as a group of radio buttons and hands the chosen one to the parent.
 * The choice is kept here as a complete URL until "Save picture" passes it on; saving, closing and
 * reporting progress through `isUpdatingSettings` are up to the parent.
 */
import { useId, useState } from "react";
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Modal } from "../modal/Modal";
import styles from "./AvatarGalleryModal.module.css";
import { AVATAR_IMAGES } from "./avatar-images";

interface AvatarGalleryModalProps {
  heading: string;
  /**
   * Calling `onSuccess` clears the choice, which disables saving again in a dialog that stays
   * open.
   */
  onAvatarUpdate: (update: { avatarUrl: string; onSuccess: () => void }) => void;
  /** The image is being saved. */
  isUpdatingSettings?: boolean;
  onClose: () => void;
}

/** A dialog for choosing one of the preset avatars. */
export function AvatarGalleryModal({
  heading,
  onAvatarUpdate,
  isUpdatingSettings = false,
  onClose,
}: AvatarGalleryModalProps) {
  // Undefined until a picture is picked; the save button is disabled for as long.
  const [chosen, setChosen] = useState<string>();
  // Radio buttons with the same name exclude each other, so each dialog needs a name of its own.
  const groupName = useId();
  return (
    <Modal
      title={heading}
      size="small"
      onClose={onClose}
      footer={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button
            kind="primary"
            disabled={chosen === undefined}
            loading={isUpdatingSettings}
            onClick={() => chosen && onAvatarUpdate({ avatarUrl: chosen, onSuccess: () => setChosen(undefined) })}
          >
            Save picture
          </Button>
        </>
      }
    >
      <div role="radiogroup" aria-label={heading} className={styles.gallery}>
        {AVATAR_IMAGES.map(({ path, description }) => {
          // The joined URL is both what is compared and what is handed over, so the parent needn't
          // know the base path.
          const url = joinUrl(path, getConfig().cdn.ruxoPath);
          const isChosen = url === chosen;
          // The input carries the description, so the image has an empty `alt` and isn't read out
          // twice.
          return (
            <label
              key={path}
              className={classNames(styles.gallery__picture, isChosen && styles["gallery__picture--chosen"])}
            >
              <input
                type="radio"
                name={groupName}
                aria-label={description}
                className={styles.gallery__input}
                checked={isChosen}
                onChange={() => setChosen(url)}
              />
              <img src={url} alt="" />
            </label>
          );
        })}
      </div>
    </Modal>
  );
}
