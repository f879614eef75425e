import type { RouteObject } from "react-router";
import { layout, route } from "@/routing/route-table";

/** The screens of teammates and teams, as children of the settings layout. */
export const teamSettingsRoutes: RouteObject[] = [
  layout(
    () => import("./placement/settings-placement.route"),
    [
      route("teammates/:id?", () => import("./teammates/teammates.route")),
      route("teammates/:accountId/edit/:section?", () => import("./teammate/teammate.route")),
      route("teams", () => import("./teams/teams-index.route")),
      route("teams/chatting/:teamId?", () => import("./teams/chatting/chatting-teams.route")),
      route("teams/chatting/:teamId/edit", () => import("./teams/chatting/chatting-team-edit.route")),
      route("teams/ticketing/:teamId?", () => import("./teams/ticketing/ticketing-teams.route")),
      route("teams/ticketing/:teamId/edit", () => import("./teams/ticketing/ticketing-team-edit.route")),
    ],
  ),
];

/** Links to these screens from before they moved to the settings. */
export const teamSectionRoutes: RouteObject[] = ["teammates", "teams"].map((section) =>
  route(`team/${section}/*`, () => import("./placement/team-placement.route")),
);
