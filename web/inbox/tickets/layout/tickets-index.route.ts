/*
 * Redirects the tickets index to the All list before anything renders, keeping the request's query
 * string.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { TicketViewType } from "@/services/fernholt/views/system-views";

export const loader = ({ request }: LoaderFunctionArgs) =>
  redirect(getTicketListPath(TicketViewType.All) + new URL(request.url).search);
