import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The routes of an open chat, below a list. A module that is mounted twice needs an id for each place. */
const openChatRoutes = (list: string) => [
  route(":chatId", "inbox/chats/chat.route.ts", { id: `${list}/chat` }),
  route(":chatId/:threadId", "inbox/chats/chat-thread.route.ts", { id: `${list}/thread` }),
];

const aiAgentChatsRoute = (path: string) =>
  route(path, "inbox/chats/ai-agents/ai-agent-chats.route.tsx", { id: path }, openChatRoutes(path));

/** One route serves the list and its open thread, so that opening a thread loads nothing. */
const archiveRoute = (path: string) =>
  route(`${path}/:threadId?`, "inbox/chats/archive/archive.route.tsx", { id: path });

/** The inbox routes. File paths are relative to `web/`. */
export const inboxRoutes: RouteConfigEntry[] = [
  route("inbox", "inbox/navigation/inbox-layout.route.ts", [
    index("inbox/start/inbox-index.route.ts"),
    route("chats", "inbox/start/chats-index.route.tsx"),
    archiveRoute("chats/archive"),
    archiveRoute("chats/views/:viewId"),
    route("chats/:view", "inbox/chats/chats-view.route.tsx", openChatRoutes("chats")),
    route("ai-agents", "inbox/start/ai-agents-index.route.tsx"),
    aiAgentChatsRoute("ai-agents/active"),
    aiAgentChatsRoute("ai-agents/:agentId/active"),
    archiveRoute("ai-agents/solved"),
    archiveRoute("ai-agents/sold"),
    route("ai-agent/*", "inbox/start/legacy-ai-agents-redirect.route.tsx"),
    route("channel-promo/:channel", "channels/set-up/set-up.route.tsx"),
    route("views", "inbox/start/views-index.route.tsx"),
    route("tickets", "inbox/tickets/layout/tickets-frame.route.tsx", [
      index("inbox/tickets/layout/tickets-index.route.tsx"),
      route("search", "inbox/tickets/layout/search-index.route.tsx"),
      route("search/:view", "inbox/tickets/layout/ticket-search.route.tsx"),
      route("details/:ticketId", "inbox/tickets/layout/ticket-page.route.tsx"),
      route(":view", "inbox/tickets/layout/ticket-view.route.tsx", [
        route(":ticketId", "inbox/tickets/layout/ticket-pane.route.tsx"),
      ]),
    ]),
  ]),
];
