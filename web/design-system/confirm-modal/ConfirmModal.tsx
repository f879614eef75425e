import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import { Modal } from "../modal/Modal";
import { ModalActionContent } from "../modal/ModalActionContent";
import { ModalPortal } from "../modal/ModalPortal";
import { Text } from "../text/Text";
import { type RunOptions, useAsyncAction } from "../toast/use-async-action";
import { DesignToken } from "../tokens/design-tokens";

interface ConfirmModalProps extends Omit<RunOptions, "onRetry"> {
  /** Needs an `ariaLabel` beside it while it isn't a text. */
  title: ReactNode;
  /** With `discard`, cancelling is the primary button. */
  kind?: "primary" | "destructive" | "discard";
  /** Centers the dialog's content under this icon. */
  icon?: IconComponent;
  confirmLabel: string;
  cancelLabel?: string;
  confirmDisabled?: boolean;
  /** May return a promise, such as that of `mutateAsync`. A rejection keeps the dialog open. */
  onConfirm: () => unknown;
  onClose: () => void;
  /** Called after a success; `onClose` by default. */
  onDone?: () => void;
  closeOnOverlayPress?: boolean;
  ariaLabel?: string;
  "data-testid"?: string;
  children?: ReactNode;
}

/** Asks before an action and runs it. It can't be closed while the action runs. */
export function ConfirmModal({
  title,
  kind = "primary",
  icon,
  confirmLabel,
  cancelLabel = "Cancel",
  confirmDisabled,
  onConfirm,
  onClose,
  onDone = onClose,
  successMessage,
  errorMessage,
  handleError,
  logMessage,
  retryLabel,
  closeOnOverlayPress,
  ariaLabel,
  "data-testid": testId,
  children,
}: ConfirmModalProps) {
  const { run, isPending } = useAsyncAction();
  const isDiscard = kind === "discard";
  const size = icon ? "lg" : "md";

  async function confirm() {
    if (await run(onConfirm, { successMessage, errorMessage, logMessage, handleError, retryLabel, onRetry: confirm }))
      onDone();
  }

  const cancelButton = (
    <Button
      key="cancel"
      kind={isDiscard ? "primary" : "secondary"}
      size={size}
      disabled={isPending}
      onClick={() => onClose()}
    >
      {cancelLabel}
    </Button>
  );
  const confirmButton = (
    <Button
      key="confirm"
      kind={isDiscard ? "secondary" : kind}
      size={size}
      loading={isPending}
      disabled={confirmDisabled}
      onClick={confirm}
    >
      {confirmLabel}
    </Button>
  );
  const buttons = isDiscard ? [confirmButton, cancelButton] : [cancelButton, confirmButton];

  return (
    <ModalPortal>
      <Modal
        size="small"
        aria-label={ariaLabel}
        closeOnOverlayPress={closeOnOverlayPress}
        data-testid={testId}
        onClose={isPending ? undefined : onClose}
        {...(!icon && { title, footer: buttons })}
      >
        {icon ? (
          <ModalActionContent
            title={title}
            icon={<Icon source={icon} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
            actions={buttons}
          >
            <Text as="div" textWrap="balance">
              {children}
            </Text>
          </ModalActionContent>
        ) : (
          <Text as="div">{children}</Text>
        )}
      </Modal>
    </ModalPortal>
  );
}
