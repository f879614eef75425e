/*
 * Presets the general confirmation dialog for discarding. The kind, the icon and an `onDone` that
 * does nothing come after the spread props, so a caller can't replace them.
 */
import type { ReactNode } from "react";
import { noop } from "@/foundation/async/noop";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ConfirmModal } from "../confirm-modal/ConfirmModal";

interface DiscardConfirmModalProps {
  ariaLabel?: string;
  title: string;
  confirmLabel: string;
  cancelLabel?: string;
  onConfirm: () => void;
  /** The user chose to keep editing. Not called after `onConfirm`. */
  onClose: () => void;
  children: ReactNode;
}

/**
 * The default also applies to an explicit undefined, which DiscardChangesModal passes when it has
 * no label of its own.
 */
export function DiscardConfirmModal({ cancelLabel = "Back to editing", ...props }: DiscardConfirmModalProps) {
  return <ConfirmModal {...props} kind="discard" icon={AlertCircle} cancelLabel={cancelLabel} onDone={noop} />;
}
