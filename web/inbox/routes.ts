import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The inbox. The files are named from the folder of the whole page. */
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
