import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The inbox routes. File paths are relative to `web/`. */
export const inboxRoutes: RouteConfigEntry[] = [
  route("inbox", "inbox/navigation/inbox-layout.route.ts", [
    index("inbox/start/inbox-index.route.ts"),
    route("chats", "inbox/start/chats-index.route.tsx"),
    route("chats/:view", "inbox/chats/chats-view.route.tsx", [
      route(":chatId", "inbox/chats/chat.route.ts"),
      route(":chatId/:threadId", "inbox/chats/chat-thread.route.ts"),
    ]),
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
