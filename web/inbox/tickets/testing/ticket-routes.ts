// What the screens load lazily comes with the test file, so that no wait for an element includes it.
import "../details/TicketDetailsCards";
import { routeOf } from "@/testing/render-screen";
import * as ticketPage from "../layout/ticket-page.route";
import * as ticketPane from "../layout/ticket-pane.route";
import * as ticketSearch from "../layout/ticket-search.route";
import * as ticketView from "../layout/ticket-view.route";
import * as ticketsFrame from "../layout/tickets-frame.route";
import * as ticketsIndex from "../layout/tickets-index.route";

/** The routes of the ticket inbox, for `renderScreen`. */
export const ticketRoutes = [
  routeOf("/inbox/tickets", ticketsFrame, [
    routeOf("", ticketsIndex),
    routeOf("search/:view", ticketSearch),
    routeOf("details/:ticketId", ticketPage),
    routeOf(":view", ticketView, [routeOf(":ticketId", ticketPane)]),
  ]),
];
