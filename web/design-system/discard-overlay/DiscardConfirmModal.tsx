import type { ReactNode } from "react";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import { Modal } from "../modal/Modal";
import { ModalActionContent } from "../modal/ModalActionContent";
import { ModalPortal } from "../modal/ModalPortal";
import { DesignToken } from "../tokens/design-tokens";

interface DiscardConfirmModalProps {
  ariaLabel: string;
  title: string;
  confirmLabel: string;
  onConfirm: () => void;
  onClose: () => void;
  children: ReactNode;
}

export function DiscardConfirmModal({
  ariaLabel,
  title,
  confirmLabel,
  onConfirm,
  onClose,
  children,
}: DiscardConfirmModalProps) {
  return (
    <ModalPortal>
      <Modal aria-label={ariaLabel} onClose={onClose}>
        <ModalActionContent
          title={title}
          icon={<Icon source={AlertCircle} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <>
              <Button kind="secondary" size="lg" onClick={onConfirm}>
                {confirmLabel}
              </Button>
              <Button kind="primary" size="lg" onClick={onClose}>
                Back to editing
              </Button>
            </>
          }
        >
          {children}
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
