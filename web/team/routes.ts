import { layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The screens of teammates and teams, as children of the settings layout. File paths are relative to `web/`. */
export const teamSettingsRoutes: RouteConfigEntry[] = [
  layout("team/placement/settings-placement.route.tsx", [route("teams", "team/teams/teams-index.route.tsx")]),
];

/** Links to these screens from before they moved to the settings. */
export const teamSectionRoutes: RouteConfigEntry[] = ["teammates", "teams"].map((section) =>
  route(`team/${section}/*`, "team/placement/team-placement.route.tsx", { id: `team-${section}` }),
);
