import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The routes of the customers section. File paths are relative to `web/`. */
export const createCustomersRoutes = (campaignsRoutes: RouteConfigEntry[]): RouteConfigEntry[] => [
  route("customers", "customers/customers-layout.route.ts", [
    index("customers/customers-index.route.tsx"),
    route("real-time", "customers/customers-index.route.tsx", { id: "real-time-index" }),
    route("real-time/:segmentId/:customerId?", "customers/traffic/traffic.route.ts"),
    route("contacts", "customers/customers-index.route.tsx", { id: "contacts-index" }),
    route("contacts/:view/:customerId?", "customers/contacts/contacts.route.ts"),
    ...campaignsRoutes,
  ]),
];
