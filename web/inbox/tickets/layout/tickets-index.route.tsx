/*
 * Sends the tickets index to the All list by rendering a redirect.
 */
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { TicketRedirect } from "../navigation/TicketRedirect";

export default function TicketsIndex() {
  return <TicketRedirect to={getTicketListPath(TicketViewType.All)} />;
}
