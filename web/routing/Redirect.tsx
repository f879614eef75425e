import { useEffect } from "react";
import { useLocation, useNavigate } from "react-router";
import { useIsLeaving } from "./use-is-leaving";

/** Like `<Navigate replace>`, but keeps the URL's fragment, and never cancels a navigation that has begun. */
export function Redirect({ to, state }: { to: string; state?: unknown }) {
  const navigate = useNavigate();
  const { hash } = useLocation();
  const isLeaving = useIsLeaving();
  const target = to.includes("#") ? to : to + hash;
  useEffect(() => {
    if (!isLeaving()) void navigate(target, { replace: true, state });
  }, [target, state, navigate, isLeaving]);
  return null;
}
