import { type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The campaign routes, inside the customers section. File paths are relative to `web/`. */
export const campaignsRoutes: RouteConfigEntry[] = [
  route("campaigns", "campaigns/campaigns.route.tsx", [
    route("add", "campaigns/editor/add-campaign.route.tsx"),
    route("edit/:id", "campaigns/editor/edit-campaign.route.tsx"),
  ]),
];
