/*
 * Redirect components that render nothing and do their work in an effect after mounting. They
 * share one hook and differ only in the reason they give.
 */
import { useEffect, useRef } from "react";
import { useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";

interface RedirectProps {
  navigateTo: string;
}

/** Explains why a chat can't be shown, navigates away, and clears remembered paths that lead back to it. */
function useLeaveChat(reason: string, path: string): void {
  const navigate = useNavigate();
  // Effects run again when a dependency changes, and twice in development under Strict Mode. The
  // ref keeps it to one toast and one navigation per mount.
  const hasLeft = useRef(false);
  useEffect(() => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    showToast({ kind: "error", content: reason });
    useInboxNavigationStore.getState().clearInboxSearchPaths();
    void navigate(path, { replace: true });
  }, [navigate, path, reason]);
}

export function RedirectWithReason({ reason, navigateTo }: RedirectProps & { reason: string }) {
  useLeaveChat(reason, navigateTo);
  return null;
}

export function ChatNotFoundRedirect({ navigateTo }: RedirectProps) {
  useLeaveChat("Chat not found.", navigateTo);
  return null;
}

export function ChatNoAccessRedirect({ navigateTo }: RedirectProps) {
  useLeaveChat("Can't open chat - no access to this item", navigateTo);
  return null;
}
