import { routeOf } from "@/testing/render-screen";
import * as archive from "../archive.route";

/** The archive's routes, for `renderScreen`. */
export const archiveRoutes = ["chats/archive", "chats/views/:viewId", "ai-agents/solved", "ai-agents/sold"].map(
  (path) => routeOf(`/inbox/${path}/:threadId?`, archive),
);
