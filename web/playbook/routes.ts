import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The playbook routes. File paths are relative to `web/`. */
export const playbookRoutes: RouteConfigEntry[] = [
  route("playbook", "playbook/creator/playbook-layout.route.tsx", [
    index("playbook/list/playbook.route.tsx"),
    route("generate", "playbook/builder/skill-builder.route.tsx"),
    route("create", "playbook/starter/create-skill-redirect.route.tsx"),
    route("templates", "playbook/creator/templates-redirect.route.ts"),
    route("native/:id", "playbook/creator/native-creator-redirect.route.tsx"),
    route(":id/*", "playbook/creator/creator.route.tsx"),
  ]),
  route("automations/workflows/*", "playbook/creator/legacy-workflows-redirect.route.tsx"),
];
