/*
 * Lets a user pick or drop a picture, position and zoom it behind a round mask, and hand the
 * cropped file to the owner. Files from the picker and from a drop both go through `take`, which
 * checks them before they reach the cropper. The cropper reports the visible part as `area`, and
 * `save` cuts that part from the original file and calls `onAvatarUpload`. The owner then reports
 * progress through `isUpdatingSettings` and the outcome through the request's callbacks; saving
 * doesn't close the dialog by itself.
 */
import { useEffect, useRef, useState } from "react";
import Cropper, { type Area } from "react-easy-crop";
import { Person } from "@/icons/lib/Person";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { FieldError } from "../field/FieldError";
import { Icon } from "../icon/Icon";
import { Modal } from "../modal/Modal";
import { Text } from "../text/Text";
import { getRefusal } from "../upload-file/file-rules";
import { useFileDrop } from "../upload-file/use-file-drop";
import styles from "./AvatarUpload.module.css";
import { type AvatarUploadRequest, UPLOAD_FAILURE } from "./avatar-upload.types";
import { cropImage } from "./crop-image";
import { UploadPictureButton } from "./UploadPictureButton";

interface AvatarUploadProps {
  /**
   * Gets the cropped file, not the chosen one, together with callbacks for the outcome.
   */
  onAvatarUpload: (request: AvatarUploadRequest) => void;
  /** The image is being saved. */
  isUpdatingSettings?: boolean;
  onClose: () => void;
}

/**
 * The file input filters by `accept`, but a dropped file bypasses the input, so `take` checks the
 * same rules again. The size limit is 5 * 1024 * 1024 = 5,242,880 bytes. The hint under the button
 * states these limits in words and has to change with them.
 */
const RULES = { accept: "image/jpeg,image/png,image/gif", maxSize: 5 * 1024 * 1024 };
/** In pixels; a fifth of that with Shift. */
const KEYBOARD_STEP = 5;
/**
 * Shared by the cropper and the slider, so that both ways of zooming end at the same value.
 */
const MAX_ZOOM = 3;
const CENTER = { x: 0, y: 0 };

/**
 * The file is what gets cropped in the end; the object URL only feeds the preview.
 */
interface SelectedImage {
  file: File;
  url: string;
}

/** A dialog for choosing or dropping an image file and cropping it as an avatar. */
export function AvatarUpload({ onAvatarUpload, isUpdatingSettings = false, onClose }: AvatarUploadProps) {
  const [image, setImage] = useState<SelectedImage>();
  const [error, setError] = useState<string>();
  const [crop, setCrop] = useState(CENTER);
  const [zoom, setZoom] = useState(1);
  // The visible part in pixels of the picture itself, not of the screen. Undefined until the
  // cropper has reported once, which keeps Save disabled.
  const [area, setArea] = useState<Area>();
  const inputRef = useRef<HTMLInputElement>(null);
  // An object URL holds its file in memory until revoked. The cleanup runs with the image of its
  // own render, so replacing, removing or unmounting frees the previous URL and not the one now
  // shown.
  useEffect(() => () => image && URL.revokeObjectURL(image.url), [image]);

  // Takes the first file of a list and ignores the rest; an empty list changes nothing.
  function take([file]: File[]) {
    if (!file) return;
    const refusal = getRefusal(file, RULES);
    // Also clears an earlier error when the file is accepted. A refused file leaves the picture
    // chosen before, and its crop, in place.
    setError(refusal);
    if (refusal) return;
    setImage({ file, url: URL.createObjectURL(file) });
    setCrop(CENTER);
    setZoom(1);
    // The old area belongs to the previous picture. Without this, Save could cut the new one at
    // the wrong place before the cropper reports again.
    setArea(undefined);
  }

  // Runs when the preview can't load the picture, for instance a damaged file whose type and size
  // passed the rules. Dropping the image brings back the placeholder icon and lets the effect
  // revoke the URL.
  function reject() {
    setImage(undefined);
    setError("This picture can't be opened");
  }

  async function save() {
    if (!image || !area) return;
    setError(undefined);
    try {
      // Crops from the original file, so the zoom of the preview costs no detail beyond what
      // `cropImage` scales down.
      const file = await cropImage(image.file, area);
      onAvatarUpload({
        file,
        onSuccess: () => setError(undefined),
        // The default applies to undefined only: `onError()` shows the general message,
        // `onError("Too large")` shows its own.
        onError: (message = UPLOAD_FAILURE) => setError(message),
      });
    } catch {
      // Covers a failed crop and an exception thrown directly by `onAvatarUpload`. A failure that
      // comes later has to arrive through `onError`.
      setError(UPLOAD_FAILURE);
    }
  }

  const { isOver, dropProps } = useFileDrop(take, isUpdatingSettings);
  return (
    <Modal
      title="Upload picture"
      size="small"
      onClose={isUpdatingSettings ? undefined : onClose}
      footer={
        <>
          <Button disabled={isUpdatingSettings} onClick={onClose}>
            Cancel
          </Button>
          <Button kind="primary" disabled={!area} loading={isUpdatingSettings} onClick={save}>
            Save picture
          </Button>
        </>
      }
    >
      <div {...dropProps} className={styles["avatar-upload"]}>
        <input
          ref={inputRef}
          type="file"
          hidden
          accept={RULES.accept}
          onChange={({ target }) => {
            // Copies the files into an array first, because resetting the value below empties the
            // input's list.
            take([...(target.files ?? [])]);
            // Reset, so that the same file can be chosen again.
            target.value = "";
          }}
        />
        <div className={styles["avatar-upload__container"]}>
          <div
            className={classNames(
              styles["avatar-upload__dropzone"],
              !image && styles["avatar-upload__dropzone--empty"],
              isOver && styles["avatar-upload__dropzone--over"],
            )}
          >
            {image ? (
              <div className={styles["avatar-upload__cropper"]}>
                <Cropper
                  image={image.url}
                  crop={crop}
                  zoom={zoom}
                  maxZoom={MAX_ZOOM}
                  aspect={1}
                  cropShape="round"
                  showGrid={false}
                  keyboardStep={KEYBOARD_STEP}
                  cropperProps={{ role: "group", "aria-label": "Position, moved with the arrow keys" }}
                  classes={{ containerClassName: styles["avatar-upload__cropper-view"] }}
                  mediaProps={{ onError: reject }}
                  onCropChange={setCrop}
                  onZoomChange={setZoom}
                  onCropComplete={(_, pixels) => setArea(pixels)}
                />
              </div>
            ) : (
              <Icon source={Person} size="xxxlarge" />
            )}
          </div>
          {image && (
            <label className={styles["avatar-upload__zoom"]}>
              <Text size="sm">Zoom</Text>
              <input
                type="range"
                min={1}
                max={MAX_ZOOM}
                step={0.05}
                value={zoom}
                onChange={({ target }) => setZoom(Number(target.value))}
              />
            </label>
          )}
        </div>
        <div className={styles["avatar-upload__actions"]}>
          <UploadPictureButton
            isProminent={isOver || image !== undefined}
            disabled={isUpdatingSettings}
            onClick={() => inputRef.current?.click()}
          />
          <Text size="sm" className={styles["avatar-upload__tooltip"]}>
            JPEG, PNG or GIF, up to 5 MB
          </Text>
        </div>
        {error && <FieldError>{error}</FieldError>}
      </div>
    </Modal>
  );
}
