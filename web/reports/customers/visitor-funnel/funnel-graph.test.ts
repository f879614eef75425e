/*
 * Tests the funnel from raw flows to recommendations. A small builder turns "source>target"
 * entries into a service result and runs it through the graph code, so the cases read as maps of
 * flows. The first tests cover order, loops and balancing, and the later ones change single facts
 * of a funnel that triggers no rule.
 */
import { expect, test } from "vitest";
import type { FunnelResult } from "@/services/reports/visitor-funnel.types";
import { type FunnelFacts, getGraphFacts } from "./actions/funnel-facts";
import { listRecommendedActions, type RecommendationPlace } from "./actions/funnel-recommendations";
import { balanceFunnelLinks, buildFunnelGraph, type FunnelGraph } from "./funnel-graph";

/** Flows are written "visit>chat". */
function build(flows: Record<string, number>, rest: Partial<FunnelResult> = {}) {
  const paths = Object.entries(flows).map(([name, value]) => {
    const [source = "", target = ""] = name.split(">");
    return { source, target, value, total_value: value, total_path_conversion_percentage: 0 };
  });
  // `rest` is spread last, so a test can replace the nodes or the step list. Steps missing from
  // the list, such as "new" or "sale", are placed after it in the order in which the flows mention
  // them.
  return buildFunnelGraph({ paths, nodes: [], step_list: ["visit", "greeting", "chat", "lead"], ...rest });
}

const getValues = ({ links }: FunnelGraph) =>
  Object.fromEntries(links.map(({ source, target, value }) => [`${source}>${target}`, value]));

test("steps are ordered, counted and measured against the first", () => {
  const { nodes, links } = build(
    { "chat>new": 5, "visit>chat": 20, "visit>greeting": 0, "chat>chat": 9 },
    { nodes: [{ id: "visit", total_value: 200 }] },
  );
  // The node entry's 200 wins over the 20 that flow out of "visit", and becomes the base: 20 / 200
  // = 0.1 and 5 / 200 = 0.025. "greeting" is absent because its only flow is zero.
  expect(nodes.map(({ id, visitors, percentage }) => [id, visitors, percentage])).toEqual([
    ["visit", 200, 1],
    ["chat", 20, 0.1],
    ["new", 5, 0.025],
  ]);
  // Links keep the order of the input, so the share of "chat>new" comes first.
  expect(links.map(({ totalPercentage }) => totalPercentage)).toEqual([2.5, 10]);
  expect(build({ "visit>visit": 3, "visit>chat": 0 })).toEqual({ nodes: [], links: [] });
});

test("a flow against the order is dropped only where it closes a loop", () => {
  // Two flows run against the order. "lead>visit" would close visit, chat, lead, and is dropped.
  // Nothing leads from "greeting" back to "chat", so "chat>greeting" stays.
  const graph = build({ "lead>visit": 1, "visit>chat": 9, "chat>lead": 4, "chat>greeting": 2 });
  expect(getValues(graph)).toEqual({ "visit>chat": 9, "chat>lead": 4, "chat>greeting": 2 });
});

test("a small step is raised to the floor, and the raise is passed on", () => {
  // The largest node carries 990 + 10 = 1000, so the floor is 50. "greeting" gains 40 on both
  // sides, and its outgoing gain travels through "lead" to "sale".
  const graph = build({ "visit>chat": 990, "visit>greeting": 10, "greeting>lead": 10, "lead>sale": 10 });
  const balanced = balanceFunnelLinks(graph, 0.05);
  expect(getValues(balanced)).toEqual({
    "visit>chat": 990,
    "visit>greeting": 50,
    "greeting>lead": 50,
    "lead>sale": 50,
  });
  expect(balanced.links.map(({ visitors }) => visitors)).toEqual([990, 10, 10, 10]);
  // The floor is now 10, which the small steps just meet, so the same object comes back.
  expect(balanceFunnelLinks(graph, 0.01)).toBe(graph);

  // The floor is 50 again. Raising "greeting" lifts "greeting>chat" to 50, and the extra 10 in
  // "chat" is split 1 to 3, giving 12.5 and 37.5. Lifting "lead" and "new" to 50 then adds 37.5
  // and 12.5 upstream, which makes 100.
  const chain = build({ "visit>sale": 1000, "greeting>chat": 10, "chat>lead": 10, "chat>new": 30 });
  expect(getValues(balanceFunnelLinks(chain, 0.05))).toMatchObject({
    "greeting>chat": 100,
    "chat>lead": 50,
    "chat>new": 50,
  });
});

/** Every rate is exactly at the threshold. */
const HEALTHY: FunnelFacts = {
  ...getGraphFacts(
    build(
      {
        "visit>greeting": 50,
        "greeting>lead": 50,
        "lead>product_viewed": 50,
        "product_viewed>add_to_cart": 2,
        "add_to_cart>sale": 1,
        "add_to_cart>add_to_cart|quit": 1,
      },
      { nodes: [{ id: "visit", total_value: 100 }] },
    ),
  ),
  isAiAgentEnabled: true,
  isAnyOtherChannelLive: true,
  isWebsiteWidgetActive: true,
  queuedChats: 3,
  humanChats: 0,
};

/**
 * Overrides replace single facts and nothing is recalculated, so a case without visits has to set
 * the rates itself.
 */
const recommend = (facts: Partial<FunnelFacts>, place: RecommendationPlace = { kind: "funnel" }) =>
  listRecommendedActions({ ...HEALTHY, ...facts }, place);

test.each<[Partial<FunnelFacts>, string[]]>([
  [{}, []],
  [{ greetingConversionRate: 49, leadCaptureRate: 49 }, ["create_greeting", "create_leads"]],
  [{ visits: 0, greetingConversionRate: 0, leadCaptureRate: 0, productViewMissRate: 100 }, []],
  [{ productViewMissRate: 51 }, ["make_chats_recommend_products"]],
  [{ productViewMissRate: 51, sales: 0 }, []],
  [{ isAiAgentEnabled: false }, ["turn_ai_agent_on"]],
  [{ isAiAgentEnabled: false, queuedChats: 0 }, []],
  [{ isAnyOtherChannelLive: false, hasShopIntegration: false }, ["connect_chat_channels", "set_up_sales_tracking"]],
])("recommends for %o: %o", (facts, ids) => {
  // Comparing the whole list checks the order of the rules as well as the selection.
  expect(recommend(facts).map(({ id }) => id)).toEqual(ids);
});

test("abandoned carts are counted in the title, and offered only where they are anchored", () => {
  const getTitles = (quitCart: number, place?: RecommendationPlace) =>
    recommend({ abandonedCartRate: 51, quitCart }, place).map(({ title }) => title);
  expect(getTitles(1)).toEqual(["Catch the 1 abandoned cart"]);
  expect(getTitles(1234, { kind: "node", stepId: "add_to_cart" })).toEqual(["Catch the 1,234 abandoned carts"]);
  // The cart rule names "add_to_cart" as a node only, so the flow into it offers nothing.
  expect(getTitles(2, { kind: "link", sourceStepId: "product_viewed", targetStepId: "add_to_cart" })).toEqual([]);
});
