import { useLocation } from "react-router";
import { Redirect } from "@/routing/Redirect";

/** Replaces the path, keeping the search parameters and the location state. A navigation in progress wins. */
export function TicketRedirect({ to }: { to: string }) {
  const { search, state } = useLocation();
  return <Redirect to={to + search} state={state} />;
}
