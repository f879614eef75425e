import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { ForwardingInstructions } from "./ForwardingInstructions";
import styles from "./Instructions.module.css";

interface ForwardingInstructionsModalProps {
  forwardingAddress: string;
  onClose: () => void;
}

export function ForwardingInstructionsModal({ forwardingAddress, onClose }: ForwardingInstructionsModalProps) {
  return (
    <ModalPortal>
      <Modal title="Select your email provider" size="medium" onClose={onClose}>
        <div className={styles.section}>
          <Text>Choose your email provider</Text>
          <ForwardingInstructions forwardingAddress={forwardingAddress} usage="modal" />
        </div>
      </Modal>
    </ModalPortal>
  );
}
