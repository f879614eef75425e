/*
 * Copies a value on click and confirms it by swapping the icon and the text for a while. The
 * confirmation appears before the clipboard has answered and is withdrawn if the write fails,
 * while `onCopy` waits for the success. A timer kept in a ref ends the confirmation, and both ways
 * of ending it go through `endConfirmation`.
 */
import { useRef, useState } from "react";
import { copyToClipboard } from "@/foundation/files/clipboard";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { CheckFilled } from "@/icons/lib/CheckFilled";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Button, type ButtonProps } from "../button/Button";
import { classNames } from "../class-names";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./CopyButton.module.css";

interface CopyButtonProps extends Pick<ButtonProps, "size" | "kind" | "className"> {
  value: string;
  /** Shown beside the icon. */
  label?: string;
  /**
   * Names the button only when there is no `label`.
   */
  ariaLabel?: string;
  copiedLabel?: string;
  /** Of the icon that confirms, beside a label. */
  copiedIconColor?: DesignToken;
  /** Called once the text has reached the clipboard. */
  onCopy?: () => void;
}

/**
 * In milliseconds.
 */
const CONFIRMATION = 2000;

export function CopyButton({
  value,
  size = "sm",
  kind = "plain",
  label,
  ariaLabel = "Copy",
  copiedLabel = "Copied!",
  copiedIconColor,
  className,
  onCopy,
}: CopyButtonProps) {
  const [isCopied, setIsCopied] = useState(false);
  // Undefined means that no confirmation is running; `copy` relies on this to decide whether to
  // start a timer.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const endConfirmation = () => {
    clearTimeout(timer.current);
    timer.current = undefined;
    setIsCopied(false);
  };
  // A timer still pending must not fire after the button is gone.
  useUnmountEffect(() => clearTimeout(timer.current));

  const copy = async () => {
    setIsCopied(true);
    // A running timer is kept, so a second click doesn't prolong the confirmation: after clicks at
    // 0 and 1500 ms it ends at 2000 ms.
    timer.current ??= setTimeout(endConfirmation, CONFIRMATION);
    if (await copyToClipboard(value)) onCopy?.();
    else endConfirmation();
  };
  // An empty label counts as none and leads to the button with only an icon.
  if (label)
    return (
      <Button
        size={size}
        kind={kind}
        icon={isCopied ? CheckFilled : ContentCopy}
        iconProps={isCopied ? { color: copiedIconColor } : undefined}
        className={classNames(styles["copy-button--labeled"], className)}
        onClick={copy}
      >
        {isCopied ? copiedLabel : label}
      </Button>
    );
  return (
    <Button
      size={size}
      kind={kind}
      icon={isCopied ? CheckCircleFilled : ContentCopy}
      iconProps={isCopied ? { color: DesignToken.ContentBasicPositive } : undefined}
      aria-label={isCopied ? copiedLabel : ariaLabel}
      className={className}
      onClick={copy}
    />
  );
}
