import { showToast } from "@/design-system/toast/toasts";
import { copyToClipboard } from "@/foundation/files/clipboard";

/** For menu items, which close before they could confirm the copy themselves. Returns whether it succeeded. */
export async function copyWithToast(text: string, successMessage: string): Promise<boolean> {
  const isCopied = await copyToClipboard(text);
  showToast(
    isCopied ? { kind: "success", content: successMessage } : { kind: "error", content: "Failed to copy to clipboard" },
  );
  return isCopied;
}
