import { removeToast, showToast } from "@/design-system/toast/toasts";

let toastId = "";

/** For a press that should have sent a message, while its files are still uploading or there is no connection. */
export function showNotSent(): void {
  removeToast(toastId);
  toastId = showToast({ kind: "info", content: "Not sent yet. Check your message, then send it." });
}
