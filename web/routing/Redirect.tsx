import { useEffect } from "react";
import { useNavigate } from "react-router";
import { useIsLeaving } from "./use-is-leaving";

/** Like `<Navigate replace>`, for a redirect that data triggers: it never cancels a navigation that has begun. */
export function Redirect({ to, state }: { to: string; state?: unknown }) {
  const navigate = useNavigate();
  const isLeaving = useIsLeaving();
  useEffect(() => {
    if (!isLeaving()) void navigate(to, { replace: true, state });
  }, [to, state, navigate, isLeaving]);
  return null;
}
