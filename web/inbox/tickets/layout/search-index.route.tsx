/*
 * Sends the agent to the All view's search by rendering a redirect instead of a page.
 */
import { getTicketSearchPath } from "@/foundation/paths/ticket-paths";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { TicketRedirect } from "../navigation/TicketRedirect";

export default function SearchIndex() {
  return <TicketRedirect to={getTicketSearchPath(TicketViewType.All)} />;
}
