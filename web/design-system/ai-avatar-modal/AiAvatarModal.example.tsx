import { useState } from "react";
import { Button } from "../button/Button";
import { ModalPortal } from "../modal/ModalPortal";
import { AiAvatarModal } from "./AiAvatarModal";

const HUES = [20, 140, 220, 300];

async function createImage(at: number): Promise<File> {
  await new Promise((resolve) => setTimeout(resolve, 800));
  // The hues repeat after four images: a count of 5 would pick index 1, which is 140.
  const image = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path fill="hsl(${HUES[at % HUES.length]} 70% 70%)" d="M0 0h8v8H0z"/><circle cx="4" cy="3" r="1.6" fill="#fff"/><path fill="#fff" d="M1 8c0-4 6-4 6 0z"/></svg>`;
  return new File([image], "avatar.svg", { type: "image/svg+xml" });
}

export function UpToThreeImages() {
  const [isOpen, setIsOpen] = useState(false);
  const [isGenerating, setIsGenerating] = useState(false);
  // Kept outside the dialog, so closing and reopening it doesn't reset the limit.
  const [count, setCount] = useState(0);

  async function generate() {
    setIsGenerating(true);
    const image = await createImage(count);
    setCount(count + 1);
    setIsGenerating(false);
    return image;
  }

  return (
    <>
      <Button onClick={() => setIsOpen(true)}>Create AI avatar</Button>
      {isOpen && (
        <ModalPortal>
          <AiAvatarModal
            limit={3}
            isLimitReached={count >= 3}
            nextAvailableTime="12 May"
            isGenerating={isGenerating}
            generateAvatar={generate}
            onAvatarUpload={() => setIsOpen(false)}
            onClose={() => setIsOpen(false)}
          />
        </ModalPortal>
      )}
    </>
  );
}
