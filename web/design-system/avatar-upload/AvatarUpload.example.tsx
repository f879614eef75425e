import { useState } from "react";
import { Avatar } from "../avatar/Avatar";
import { Button } from "../button/Button";
import { ModalPortal } from "../modal/ModalPortal";
import { AvatarUpload } from "./AvatarUpload";

export function OfATeammate() {
  const [isOpen, setIsOpen] = useState(false);
  const [address, setAddress] = useState<string>();
  return (
    <div style={{ display: "flex", alignItems: "center", gap: 12 }}>
      <Avatar type="image" src={address} size="3xl" />
      <Button onClick={() => setIsOpen(true)}>Upload picture</Button>
      {isOpen && (
        <ModalPortal>
          <AvatarUpload
            onClose={() => setIsOpen(false)}
            onAvatarUpload={({ file }) => {
              setAddress(URL.createObjectURL(file));
              setIsOpen(false);
            }}
          />
        </ModalPortal>
      )}
    </div>
  );
}
