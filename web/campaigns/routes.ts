import { index, layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The campaign routes, inside the customers section. File paths are relative to `web/`. */
export const campaignsRoutes: RouteConfigEntry[] = [
  route("campaigns", "campaigns/campaigns.route.tsx", [
    index("campaigns/campaigns-index.route.ts"),
    route("smart", "campaigns/smart/smart-campaigns.route.ts"),
    layout("campaigns/list/campaigns-layout.route.tsx", [
      route("custom", "campaigns/list/campaigns-list.route.ts", { id: "custom-campaigns" }),
      route(":view", "campaigns/list/campaigns-list.route.ts"),
    ]),
    route("add", "campaigns/editor/add-campaign.route.tsx"),
    route("edit/:id", "campaigns/editor/edit-campaign.route.tsx"),
  ]),
];
