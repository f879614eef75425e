/*
 * Shows the upload dialog in use: a button mounts it, and the file it hands over appears in the
 * avatar beside the button.
 */
import { useState } from "react";
import { Avatar } from "../avatar/Avatar";
import { Button } from "../button/Button";
import { ModalPortal } from "../modal/ModalPortal";
import { AvatarUpload } from "./AvatarUpload";

export function OfATeammate() {
  const [isOpen, setIsOpen] = useState(false);
  const [url, setUrl] = useState<string>();
  return (
    <div style={{ display: "flex", alignItems: "center", gap: 12 }}>
      <Avatar type="image" src={url} size="3xl" />
      <Button onClick={() => setIsOpen(true)}>Upload picture</Button>
      {isOpen && (
        <ModalPortal>
          <AvatarUpload
            onClose={() => setIsOpen(false)}
            onAvatarUpload={({ file }) => {
              // An object URL lets the avatar show the file straight from memory, without a
              // server.
              setUrl(URL.createObjectURL(file));
              setIsOpen(false);
            }}
          />
        </ModalPortal>
      )}
    </div>
  );
}
