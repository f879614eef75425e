import { useEffect } from "react";
import { useLocation, useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useIsLeaving } from "./use-is-leaving";

interface RedirectProps {
  to: string;
  state?: unknown;
  /** Tells who was busy on the screen why it closes. */
  reason?: string;
}

/** Like `<Navigate replace>`, but keeps the URL's fragment, and never cancels a navigation that has begun. */
export function Redirect({ to, state, reason }: RedirectProps) {
  const navigate = useNavigate();
  const { hash } = useLocation();
  const isLeaving = useIsLeaving();
  const target = to.includes("#") ? to : to + hash;
  useEffect(() => {
    if (isLeaving()) return;
    if (reason) showToast({ kind: "error", content: reason });
    void navigate(target, { replace: true, state });
  }, [target, state, reason, navigate, isLeaving]);
  return null;
}
