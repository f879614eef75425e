import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";

interface LaterDialogProps {
  title: string;
  actionLabel: string;
  /** Does now what the user wanted to postpone. */
  onAction: () => void;
  onLeave: () => void;
  onClose: () => void;
  children: ReactNode;
}

/** Says what the user misses by postponing a step of the migration. */
export const LaterDialog = ({ title, actionLabel, onAction, onLeave, onClose, children }: LaterDialogProps) => (
  <ModalPortal>
    <Modal
      size="small"
      title={title}
      onClose={onClose}
      footer={
        <>
          <Button onClick={onLeave}>I'll do it later</Button>
          <Button kind="primary" onClick={onAction}>
            {actionLabel}
          </Button>
        </>
      }
    >
      <Text as="div">{children}</Text>
    </Modal>
  </ModalPortal>
);
