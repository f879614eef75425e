import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";
import { campaignsRoutes } from "../campaigns/routes";

/** The routes of the customers section. File paths are relative to `web/`. */
export const customersRoutes: RouteConfigEntry[] = [
  route("customers", "customers/customers-layout.route.ts", [
    index("customers/customers-index.route.tsx"),
    route("real-time", "customers/customers-index.route.tsx", { id: "real-time-index" }),
    route("real-time/:segmentId/:customerId?", "customers/traffic/traffic.route.ts"),
    ...campaignsRoutes,
  ]),
];
