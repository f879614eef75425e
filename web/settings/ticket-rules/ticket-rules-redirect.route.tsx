import { Navigate, useLocation } from "react-router";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";

/** Keeps old links to a rule working. */
export default function TicketRulesRedirect() {
  const { pathname, search, hash } = useLocation();
  const rest = pathname.slice(ticketRulesPaths.legacy.length);
  return <Navigate to={ticketRulesPaths.settings + rest + search + hash} replace />;
}
