import { layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The screens of teammates and teams, as children of the settings layout. File paths are relative to `web/`. */
export const teamSettingsRoutes: RouteConfigEntry[] = [
  layout("team/placement/settings-placement.route.tsx", [
    route("teammates/:id?", "team/teammates/teammates.route.tsx"),
    route("teammates/:accountId/edit/:section?", "team/teammate/teammate.route.tsx"),
    route("teams", "team/teams/teams-index.route.tsx"),
    route("teams/chatting/:teamId?", "team/teams/chatting/chatting-teams.route.ts"),
    route("teams/chatting/:teamId/edit", "team/teams/chatting/chatting-team-edit.route.ts"),
    route("teams/ticketing/:teamId?", "team/teams/ticketing/ticketing-teams.route.ts"),
    route("teams/ticketing/:teamId/edit", "team/teams/ticketing/ticketing-team-edit.route.ts"),
  ]),
];

/** Links to these screens from before they moved to the settings. */
export const teamSectionRoutes: RouteConfigEntry[] = ["teammates", "teams"].map((section) =>
  route(`team/${section}/*`, "team/placement/team-placement.route.tsx", { id: `team-${section}` }),
);
