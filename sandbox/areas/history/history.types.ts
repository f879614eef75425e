import type { FunnelStepId } from "@/services/reports/visitor-funnel.types";

/** One visit to the shop's website. */
export interface SiteVisit {
  /** Milliseconds since the epoch. */
  at: number;
  /** Returning visitors have several visits. For a visitor who chatted or ordered, this is the customer's id. */
  visitorId: string;
  /** The steps that the visitor took, in funnel order, starting with `visit`. */
  steps: FunnelStepId[];
  /** The chat that was started. */
  threadId?: string;
  /** The total of the order that was placed. */
  saleUsd?: number;
}

/** A time during which a teammate or an AI agent was logged in. */
export interface StatusPeriod {
  /** The id in chats. */
  agentId: string;
  status: "accepting_chats" | "not_accepting_chats";
  /** Milliseconds since the epoch; `to` is exclusive, and infinite while the status lasts. */
  from: number;
  to: number;
}

/** A thread names its topic in `properties.insights.topic_id`. */
export interface ChatTopic {
  id: string;
  name: string;
  description: string;
}
