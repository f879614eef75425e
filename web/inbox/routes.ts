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
  ]),
];
