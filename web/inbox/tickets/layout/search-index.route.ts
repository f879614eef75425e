/*
 * Redirects to the All view's search before anything renders, carrying the request's query string
 * over unchanged.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { getTicketSearchPath } from "@/foundation/paths/ticket-paths";
import { TicketViewType } from "@/services/fernholt/views/system-views";

export const loader = ({ request }: LoaderFunctionArgs) =>
  redirect(getTicketSearchPath(TicketViewType.All) + new URL(request.url).search);
