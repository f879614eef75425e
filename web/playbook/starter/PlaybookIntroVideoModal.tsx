/*
 * Shows the skill story in a modal, with buttons of its own to pause and to close it. Whether it
 * plays is kept here and passed down to the illustration; whether the modal is open is up to the
 * caller, which has to stop rendering it on onClose.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Close } from "@/icons/lib/Close";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { PlayerPauseFilled } from "@/icons/lib/PlayerPauseFilled";
import { SkillStoryIllustration } from "./SkillStoryIllustration";
import styles from "./SkillStoryIllustration.module.css";

/** Shows in a few seconds how a sentence becomes a skill, over and over. */
export function PlaybookIntroVideoModal({ onClose }: { onClose: () => void }) {
  // Starts playing as soon as it is mounted, so a modal that was closed while paused plays again
  // when it is next opened.
  const [isPlaying, setIsPlaying] = useState(true);
  return (
    <ModalPortal>
      <Modal
        size="xlarge"
        variant="fullSpaceContent"
        aria-label="Meet Playbook & Skills"
        closeOnOverlayPress
        hideCloseButton
        onClose={onClose}
      >
        <SkillStoryIllustration isPlaying={isPlaying} label="Meet Playbook & Skills video" />
        <Button
          icon={isPlaying ? PlayerPauseFilled : PlayArrow}
          aria-label={isPlaying ? "Pause" : "Play"}
          className={styles.control}
          onClick={() => setIsPlaying(!isPlaying)}
        />
        <Button kind="plain" icon={Close} aria-label="Close" className={styles.close} onClick={onClose} />
      </Modal>
    </ModalPortal>
  );
}
