import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The report routes; a report's path is its `ReportSlug`. File paths are relative to `web/`. */
export const reportsRoutes: RouteConfigEntry[] = [
  route("reports", "reports/navigation/reports-layout.route.tsx", [
    index("reports/navigation/reports-index.route.tsx"),
    // Overview, AI agent and exports

    // Chats
    route("total-chats", "reports/total-chats/total-chats.route.ts"),

    // Customers and sales

    // Teammates and topics

    // Tickets
  ]),
];
