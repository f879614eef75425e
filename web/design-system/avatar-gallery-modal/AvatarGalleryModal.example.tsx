/*
 * Shows the gallery dialog in use: a button mounts it, and the saved URL goes to the avatar beside
 * the button. The dialog exists only while `isOpen` is true, so each opening starts without a
 * choice.
 */
import { useState } from "react";
import { Avatar } from "../avatar/Avatar";
import { Button } from "../button/Button";
import { ModalPortal } from "../modal/ModalPortal";
import { AvatarGalleryModal } from "./AvatarGalleryModal";

export function OfATeammate() {
  const [isOpen, setIsOpen] = useState(false);
  const [url, setUrl] = useState<string>();
  return (
    <div style={{ display: "flex", alignItems: "center", gap: 12 }}>
      <Avatar type="image" src={url} size="3xl" />
      <Button onClick={() => setIsOpen(true)}>Choose from gallery</Button>
      {isOpen && (
        <ModalPortal>
          <AvatarGalleryModal
            heading="Choose picture"
            onClose={() => setIsOpen(false)}
            onAvatarUpdate={({ avatarUrl }) => {
              setUrl(avatarUrl);
              // Unmounting drops the choice, so `onSuccess` isn't called.
              setIsOpen(false);
            }}
          />
        </ModalPortal>
      )}
    </div>
  );
}
