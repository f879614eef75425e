import type { RouteObject } from "react-router";
import { index, layout, route } from "@/routing/route-table";

/** The campaign routes, inside the customers section. */
export const campaignsRoutes: RouteObject[] = [
  route("campaigns", () => import("./campaigns.route"), [
    index(() => import("./campaigns-index.route")),
    route("smart", () => import("./smart/smart-campaigns.route")),
    layout(
      () => import("./list/campaigns-layout.route"),
      [
        route("custom", () => import("./list/campaigns-list.route")),
        route(":view", () => import("./list/campaigns-list.route")),
      ],
    ),
    route("add", () => import("./editor/add-campaign.route")),
    route("edit/:id", () => import("./editor/edit-campaign.route")),
  ]),
];
