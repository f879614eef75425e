import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The report routes; a report's path is its `ReportSlug`. File paths are relative to `web/`. */
export const reportsRoutes: RouteConfigEntry[] = [
  route("reports", "reports/navigation/reports-layout.route.tsx", [
    index("reports/navigation/reports-index.route.tsx"),
    // Overview, AI agent and exports
    route("overview", "reports/overview/overview.route.tsx"),
    route("ai-agent", "reports/ai-agent/ai-agent.route.ts"),
    route("metrics-breakdown", "reports/metrics-breakdown/metrics-breakdown.route.tsx"),
    route("exports/send", "reports/exports/send-export.route.tsx"),
    route("exports/scheduled", "reports/exports/scheduled-exports.route.tsx"),

    // Chats
    route("total-chats", "reports/chats/total-chats/total-chats.route.ts"),
    route("total-cases", "reports/chats/total-cases/total-cases.route.ts"),
    route("missed-chats", "reports/chats/missed/missed-chats.route.ts"),
    route("engagement/chat-engagement", "reports/chats/engagement/chat-engagement.route.ts"),
    route("chat-duration", "reports/chats/duration/chat-duration.route.ts"),
    route("chat-availability", "reports/chats/availability/chat-availability.route.ts"),
    route("chat-response-times", "reports/chats/response-times/chat-response-times.route.ts"),
    route("chat-satisfaction", "reports/chats/satisfaction/chat-satisfaction.route.ts"),
    route("tags-usage", "reports/chats/tags-usage/tags-usage.route.ts"),
    route("chat-forms", "reports/chats/forms/chat-forms.route.tsx"),
    route("customers/queued-customers", "reports/chats/queued-customers/queued-customers.route.ts"),

    // Customers and sales
    route("visitor-funnel", "reports/customers/visitor-funnel/visitor-funnel.route.tsx"),
    route("customers/leads-conversion", "reports/customers/leads-conversion/leads-conversion.route.ts"),
    route("engagement/campaign-conversion", "reports/customers/campaign-conversion/campaign-conversion.route.tsx"),
    route("ecommerce", "reports/sales/sales-index.route.ts"),
    route("sales", "reports/sales/sales-index.route.ts", { id: "sales-reports-alias" }),
    route("ecommerce/all-sales", "reports/sales/all-sales.route.tsx"),
    route("ecommerce/ai-agent-sales", "reports/sales/ai-agent-sales.route.tsx"),
    route("ecommerce/sales-conversion", "reports/sales/conversion/sales-conversion.route.ts"),

    // Teammates and topics
    route("teammate-performance", "reports/teammates/performance/teammate-performance.route.ts"),
    route("teammate-activity", "reports/teammates/activity/teammate-activity.route.tsx"),
    route("chat-topics", "reports/topics/chat-topics.route.tsx"),

    // Tickets
    route("tickets/new-tickets", "reports/tickets/new-tickets/new-tickets.route.ts"),
    route("tickets/first-response-time", "reports/tickets/response-time/response-time.route.ts"),
    route("tickets/satisfaction", "reports/tickets/satisfaction/satisfaction.route.ts"),
    route("tickets/resolution-time", "reports/tickets/resolution-time/resolution-time.route.ts"),
    route("tickets/solved-and-closed", "reports/tickets/solved-and-closed/solved-and-closed.route.ts"),
    route("tickets/handling-time-by-status", "reports/tickets/handling-time/handling-time.route.ts"),
    route("tickets/transfers", "reports/tickets/transfers/transfers.route.ts"),
  ]),
];
