import { useLocation } from "react-router";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { Redirect } from "@/routing/Redirect";

/** Keeps old links to a rule working. */
export default function TicketRulesRedirect() {
  const { pathname, search } = useLocation();
  // Cuts the legacy prefix off by length without checking it, so this route must be mounted under
  // that path.
  const rest = pathname.slice(ticketRulesPaths.legacy.length);
  return <Redirect to={ticketRulesPaths.settings + rest + search} />;
}
