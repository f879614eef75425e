/*
 * Copies a given text on a click and reports the outcome: success turns the icon, label and
 * tooltip to their copied state, failure shows a toast. The copied state belongs to
 * `useCopyToClipboard`, which also decides how long it lasts.
 */
import { Button } from "@/design-system/button/Button";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { Check } from "@/icons/lib/Check";
import { ContentCopy } from "@/icons/lib/ContentCopy";

interface CopyMessageButtonProps {
  text: string;
  onSuccess?: () => void;
  ariaLabel?: string;
  tooltip?: string;
}

export function CopyMessageButton({
  text,
  onSuccess,
  ariaLabel = "Copy to clipboard",
  tooltip = "Copy",
}: CopyMessageButtonProps) {
  const { isCopied, copyText } = useCopyToClipboard();

  async function copy(): Promise<void> {
    try {
      // Has to be awaited: otherwise a rejected copy would escape the `catch`, and `onSuccess`
      // would run before the text is copied.
      await copyText(text);
      onSuccess?.();
    } catch {
      showToast({ kind: "error", content: "Failed to copy to clipboard" });
    }
  }

  // `isVisible` is true while copied and otherwise undefined rather than false.
  return (
    <Button
      className="copy-message-button"
      kind="plain"
      size="xs"
      icon={isCopied ? Check : ContentCopy}
      iconProps={isCopied ? { color: DesignToken.ContentBasicPositive } : undefined}
      aria-label={isCopied ? "Copied" : ariaLabel}
      tooltipContent={isCopied ? "Copied" : tooltip}
      tooltipProps={{ isVisible: isCopied || undefined }}
      onClick={copy}
    />
  );
}
