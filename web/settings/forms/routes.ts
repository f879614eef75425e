import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The chat forms and the privacy notice, below `/settings`. File paths are relative to `web/`. */
export const formsRoutes: RouteConfigEntry[] = [
  route("forms", "settings/forms/forms-page-layout.route.tsx", [
    index("settings/forms/forms-index.route.ts"),
    route("pre-chat", "settings/forms/survey/pre-chat.route.tsx"),
    route("post-chat", "settings/forms/survey/post-chat.route.tsx"),
    route("no-response", "settings/forms/no-response/no-response.route.tsx"),
    route("offline", "settings/forms/offline/offline.route.tsx"),
  ]),
  route("customers/privacy-notice", "settings/forms/privacy-notice/privacy-notice.route.tsx"),
];
