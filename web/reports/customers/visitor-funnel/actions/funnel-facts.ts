/*
 * Reduces a funnel graph to the counts and rates that the recommendation rules test, and declares
 * the full set of facts by adding what is known about the workspace's setup and chats.
 */
import { sumBy } from "es-toolkit";
import { getShare } from "../../../query/ai-resolution-rate";
import type { FunnelGraph } from "../funnel-graph";
import { type FunnelNodeType, getFunnelStep } from "../funnel-steps";

/** Rates are percentages. */
export function getGraphFacts({ nodes, links }: FunnelGraph) {
  // Sums over all nodes of the type and gives 0 when the step isn't in the graph.
  const count = (type: FunnelNodeType) => sumBy(nodes, ({ nodeType, visitors }) => (nodeType === type ? visitors : 0));
  const [visits, greetings, leads] = [count("Visit"), count("Greeting"), count("Lead")];
  const [productViewed, carts, quitCart] = [count("ProductViewed"), count("Cart"), count("CartQuit")];
  // Sales add up the flows into the sale step, so flows of 3 and 2 give 5. The miss rate is a
  // complement: 40 product views in 100 visits give 60.
  return {
    ...{ visits, greetings, leads, productViewed, carts, quitCart },
    sales: sumBy(links, ({ target, visitors }) => (getFunnelStep(target).type === "Sale" ? visitors : 0)),
    greetingConversionRate: getShare(greetings, visits) * 100,
    leadCaptureRate: getShare(leads, visits) * 100,
    abandonedCartRate: getShare(quitCart, carts) * 100,
    productViewMissRate: 100 - getShare(productViewed, visits) * 100,
  };
}

export interface FunnelFacts extends ReturnType<typeof getGraphFacts> {
  isAiAgentEnabled: boolean;
  /** Besides the website widget. */
  isAnyOtherChannelLive: boolean;
  isWebsiteWidgetActive: boolean;
  queuedChats: number;
  humanChats: number;
  /** Undefined until it is known. */
  hasShopIntegration?: boolean;
}
