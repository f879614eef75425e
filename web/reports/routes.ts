import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/** The report routes; a report's path is its `ReportSlug`. */
export const reportsRoutes: RouteObject[] = [
  route("reports", () => import("./navigation/reports-layout.route"), [
    index(() => import("./navigation/reports-index.route")),
    // Overview, AI agent and exports
    route("overview", () => import("./overview/overview.route")),
    route("ai-agent", () => import("./ai-agent/ai-agent.route")),
    route("metrics-breakdown", () => import("./metrics-breakdown/metrics-breakdown.route")),
    route("exports/send", () => import("./exports/send-export.route")),
    route("exports/scheduled", () => import("./exports/scheduled-exports.route")),

    // Chats
    route("total-chats", () => import("./chats/total-chats/total-chats.route")),
    route("total-cases", () => import("./chats/total-cases/total-cases.route")),
    route("missed-chats", () => import("./chats/missed/missed-chats.route")),
    route("engagement/chat-engagement", () => import("./chats/engagement/chat-engagement.route")),
    route("chat-duration", () => import("./chats/duration/chat-duration.route")),
    route("chat-availability", () => import("./chats/availability/chat-availability.route")),
    route("chat-response-times", () => import("./chats/response-times/chat-response-times.route")),
    route("chat-satisfaction", () => import("./chats/satisfaction/chat-satisfaction.route")),
    route("tags-usage", () => import("./chats/tags-usage/tags-usage.route")),
    route("chat-forms", () => import("./chats/forms/chat-forms.route")),
    route("customers/queued-customers", () => import("./chats/queued-customers/queued-customers.route")),

    // Customers and sales
    route("visitor-funnel", () => import("./customers/visitor-funnel/visitor-funnel.route")),
    route("customers/leads-conversion", () => import("./customers/leads-conversion/leads-conversion.route")),
    route("engagement/campaign-conversion", () => import("./customers/campaign-conversion/campaign-conversion.route")),
    route("ecommerce", () => import("./sales/sales-index.route")),
    route("sales", () => import("./sales/sales-index.route")),
    route("ecommerce/all-sales", () => import("./sales/all-sales.route")),
    route("ecommerce/ai-agent-sales", () => import("./sales/ai-agent-sales.route")),
    route("ecommerce/sales-conversion", () => import("./sales/conversion/sales-conversion.route")),

    // Teammates and topics
    route("teammate-performance", () => import("./teammates/performance/teammate-performance.route")),
    route("teammate-activity", () => import("./teammates/activity/teammate-activity.route")),
    route("chat-topics", () => import("./topics/chat-topics.route")),

    // Tickets
    route("tickets/new-tickets", () => import("./tickets/new-tickets/new-tickets.route")),
    route("tickets/first-response-time", () => import("./tickets/response-time/response-time.route")),
    route("tickets/satisfaction", () => import("./tickets/satisfaction/satisfaction.route")),
    route("tickets/resolution-time", () => import("./tickets/resolution-time/resolution-time.route")),
    route("tickets/solved-and-closed", () => import("./tickets/solved-and-closed/solved-and-closed.route")),
    route("tickets/handling-time-by-status", () => import("./tickets/handling-time/handling-time.route")),
    route("tickets/transfers", () => import("./tickets/transfers/transfers.route")),
  ]),
];
