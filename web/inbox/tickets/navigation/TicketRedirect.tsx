import { useEffect } from "react";
import { useLocation, useNavigate } from "react-router";
import { useIsLeaving } from "@/routing/use-is-leaving";

/** Replaces the path, keeping the search parameters and the location state. A navigation in progress wins. */
export function TicketRedirect({ to }: { to: string }) {
  const { search, state } = useLocation();
  const navigate = useNavigate();
  const isLeaving = useIsLeaving();
  useEffect(() => {
    if (!isLeaving()) void navigate({ pathname: to, search }, { replace: true, state });
  }, [to, search, state, navigate, isLeaving]);
  return null;
}
