import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/** The chat forms and the privacy notice, below `/settings`. */
export const formsRoutes: RouteObject[] = [
  route("forms", () => import("./forms-page-layout.route"), [
    index(() => import("./forms-index.route")),
    route("pre-chat", () => import("./survey/pre-chat.route")),
    route("post-chat", () => import("./survey/post-chat.route")),
    route("no-response", () => import("./no-response/no-response.route")),
    route("offline", () => import("./offline/offline.route")),
  ]),
  route("customers/privacy-notice", () => import("./privacy-notice/privacy-notice.route")),
];
