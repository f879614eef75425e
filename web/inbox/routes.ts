/*
 * Declares the route tree of the inbox, with each screen behind a dynamic import so that its code
 * loads on demand. All screens nest in the inbox layout, and the ticket screens nest once more in
 * their own frame. Chat lists share the same child routes for an open chat, while the archive
 * lists take the thread as an optional segment of one route. The channel set-up route comes from
 * the caller. Static paths such as `chats/archive` and `tickets/search` win over `:view` because
 * the router ranks static segments above parameters, not because of their order here.
 */
import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/** An open chat, below a list. */
const openChatRoutes = [
  route(":chatId", () => import("./chats/chat.route")),
  route(":chatId/:threadId", () => import("./chats/chat-thread.route")),
];

/**
 * Used with and without an agent ID in the path, so both lists load the same module and open chats
 * in the same way.
 */
const aiAgentChatsRoute = (path: string) =>
  route(path, () => import("./chats/ai-agents/ai-agent-chats.route"), openChatRoutes);

/** One route serves the list and its open thread, so that opening a thread loads nothing. */
const archiveRoute = (path: string) => route(`${path}/:threadId?`, () => import("./chats/archive/archive.route"));

/** The inbox, with the channels' set-up in its frame. */
export const createInboxRoutes = (channelSetUpRoute: RouteObject): RouteObject[] => [
  route("inbox", () => import("./navigation/inbox-layout.route"), [
    index(() => import("./start/inbox-index.route")),
    route("chats", () => import("./start/chats-index.route")),
    archiveRoute("chats/archive"),
    archiveRoute("chats/views/:viewId"),
    route("chats/:view", () => import("./chats/chats-view.route"), openChatRoutes),
    route("ai-agents", () => import("./start/ai-agents-index.route")),
    aiAgentChatsRoute("ai-agents/active"),
    aiAgentChatsRoute("ai-agents/:agentId/active"),
    archiveRoute("ai-agents/solved"),
    archiveRoute("ai-agents/sold"),
    route("ai-agent/*", () => import("./start/legacy-ai-agents-redirect.route")),
    channelSetUpRoute,
    route("views", () => import("./start/views-index.route")),
    route("tickets", () => import("./tickets/layout/tickets-frame.route"), [
      index(() => import("./tickets/layout/tickets-index.route")),
      route("search", () => import("./tickets/layout/search-index.route")),
      route("search/:view", () => import("./tickets/layout/ticket-search.route")),
      route("details/:ticketId", () => import("./tickets/layout/ticket-page.route")),
      route(":view", () => import("./tickets/layout/ticket-view.route"), [
        route(":ticketId", () => import("./tickets/layout/ticket-pane.route")),
      ]),
    ]),
  ]),
];
