import { hasUnsavedChanges } from "@/design-system/discard-changes-modal/unsaved-changes";
import { removeToast, showToast, type ToastId } from "@/design-system/toast/toasts";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";

let notice: ToastId | undefined;
let refusedToken: string | undefined;

const getToken = () => tokenStorage().getTokens()?.access;

/** Takes the notice away once the agent has signed in in another tab, whose session this page shares. */
function handleStorage(): void {
  // The refused token may be in store for longer than its session has lasted.
  if (!notice || !tokenStorage().hasValidToken() || getToken() === refusedToken) return;
  removeToast(notice);
  notice = undefined;
  removeEventListener("storage", handleStorage);
  // Its next attempt to log in may be a minute away.
  agentChatRtm().reconnect();
}

/**
 * Whether the page may leave for a new sign-in after a refused request. While something on it is unsaved, it stays, and
 * says once how to save that.
 */
export function mayLeaveForSignIn(): boolean {
  if (!hasUnsavedChanges()) return true;
  if (!notice) {
    // The desktop application has one window, and a sign-in replaces its page.
    const content = desktopBridge().isEnabled()
      ? "Your sign-in has expired. Copy what you haven't saved, then reload to sign in."
      : "Your sign-in has expired. Sign in in another tab, then save here.";
    refusedToken = getToken();
    notice = showToast({ kind: "warning", content, persistent: true, removable: false });
    addEventListener("storage", handleStorage);
  }
  return false;
}
