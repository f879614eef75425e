/*
 * Copies a text on click and shows the result in the button's icon, its accessible name and its
 * tooltip. All three follow `isCopied` from `useCopyToClipboard`, so this component keeps no state
 * or timer of its own.
 */
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import type { IconComponent } from "@/icons/icon-component";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Button, type ButtonProps } from "../button/Button";
import { DesignToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./CopyButton.module.css";

interface InlineCopyButtonProps extends Pick<ButtonProps, "size" | "kind"> {
  textToCopy: string;
  tooltipText?: string;
  tooltipPlacement?: TooltipProps["placement"];
  defaultIcon?: IconComponent;
  copiedIcon?: IconComponent;
  onCopy?: () => void;
}

/** A small copy button that confirms in its tooltip. */
export function InlineCopyButton({
  textToCopy,
  tooltipText = "Copy",
  tooltipPlacement = "bottom",
  size = "xs",
  kind = "plain",
  defaultIcon = ContentCopy,
  copiedIcon = CheckCircleFilled,
  onCopy,
}: InlineCopyButtonProps) {
  const { isCopied, copyText } = useCopyToClipboard();
  // The failure handler is the second argument of `then`, not a `catch`, so it takes only a
  // rejected copy and doesn't swallow an error thrown by `onCopy`. A missing `onCopy` is fine, as
  // `then` ignores undefined.
  const copy = () =>
    copyText(textToCopy).then(onCopy, () => {
      // On failure the button simply shows no confirmation.
    });
  // Serves as both tooltip and `aria-label`, so the two can't differ.
  const text = isCopied ? "Copied" : tooltipText;
  // `isVisible` is either true, to hold the tooltip open during the confirmation, or undefined, as
  // if the prop weren't given. It is never false.
  return (
    <Tooltip
      kind="invert"
      isVisible={isCopied || undefined}
      placement={tooltipPlacement}
      portal
      triggerClassName={styles["inline-copy-button__trigger"]}
      triggerRenderer={
        <Button
          size={size}
          kind={kind}
          icon={isCopied ? copiedIcon : defaultIcon}
          iconProps={{
            color: isCopied ? DesignToken.SurfaceAccentEmphasisHighPositive : DesignToken.ContentBasicPrimary,
          }}
          aria-label={text}
          onClick={copy}
        />
      }
    >
      {text}
    </Tooltip>
  );
}
