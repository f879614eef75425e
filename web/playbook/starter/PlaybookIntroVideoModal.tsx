import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SkillStoryIllustration } from "./SkillStoryIllustration";

/** Shows in a few seconds how a sentence becomes a skill. */
export function PlaybookIntroVideoModal({ onClose }: { onClose: () => void }) {
  return (
    <ModalPortal>
      <Modal size="xlarge" title="Meet Playbook & Skills" onClose={onClose}>
        <SkillStoryIllustration
          isPlaying
          label="A sentence becomes a skill that writes to the customer, tags and solves"
        />
      </Modal>
    </ModalPortal>
  );
}
