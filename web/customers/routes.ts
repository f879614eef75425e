import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/** The routes of the customers section. */
export const createCustomersRoutes = (campaignsRoutes: RouteObject[]): RouteObject[] => [
  route("customers", () => import("./customers-layout.route"), [
    index(() => import("./customers-index.route")),
    route("real-time", () => import("./customers-index.route")),
    route("real-time/:segmentId/:customerId?", () => import("./traffic/traffic.route")),
    route("contacts", () => import("./customers-index.route")),
    route("contacts/:view/:customerId?", () => import("./contacts/contacts.route")),
    ...campaignsRoutes,
  ]),
];
