import { type ReactNode, useEffect } from "react";
import { type BlockerFunction, useBlocker } from "react-router";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import { Modal } from "../modal/Modal";
import { ModalActionContent } from "../modal/ModalActionContent";
import { ModalPortal } from "../modal/ModalPortal";
import { DesignToken } from "../tokens/design-tokens";

interface DiscardChangesModalProps {
  hasUnsavedChanges?: boolean | null;
  description?: ReactNode;
  onConfirm?: () => void;
  /** Which ways out are held; all of them when absent. */
  shouldBlockNavigation?: (attempt: Parameters<BlockerFunction>[0]) => boolean | undefined;
  /** Asks before something else than a navigation, such as closing an editor. */
  discardRequest?: { onConfirm?: () => void; onCancel?: () => void } | null;
}

/** Keeps somebody with unsaved changes from leaving the screen by accident. */
export function DiscardChangesModal({
  hasUnsavedChanges,
  description,
  onConfirm,
  shouldBlockNavigation,
  discardRequest,
}: DiscardChangesModalProps) {
  const isArmed = hasUnsavedChanges === true;
  const blocker = useBlocker((attempt) => isArmed && shouldBlockNavigation?.(attempt) !== false);
  useEffect(() => {
    if (!isArmed) return;
    const askFirst = (event: BeforeUnloadEvent) => event.preventDefault();
    addEventListener("beforeunload", askFirst);
    return () => removeEventListener("beforeunload", askFirst);
  }, [isArmed]);

  if (blocker.state !== "blocked" && !discardRequest) return null;

  function discard() {
    onConfirm?.();
    if (blocker.state === "blocked") blocker.proceed();
    else discardRequest?.onConfirm?.();
  }

  function stay() {
    discardRequest?.onCancel?.();
    if (blocker.state === "blocked") blocker.reset();
  }

  const title = "You have unsaved changes";
  return (
    <ModalPortal zIndex={1000}>
      <Modal aria-label={title} onClose={stay}>
        <ModalActionContent
          title={title}
          icon={<Icon source={AlertCircle} size="xxlarge" color={DesignToken.ActionNeutralDefault} />}
          actions={
            <>
              <Button kind="secondary" size="lg" onClick={discard}>
                Discard changes
              </Button>
              <Button kind="primary" size="lg" onClick={stay}>
                Back to editing
              </Button>
            </>
          }
        >
          {description}
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
