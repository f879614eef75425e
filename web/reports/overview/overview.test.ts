/*
 * Checks the overview's logic without rendering: the figures that tiles are built with, the offers
 * that replace them, the arrangement of tiles and the cleaning of a stored layout. Most cases go
 * through `build`, which feeds one metric to the tile factories and returns the props of the tiles
 * that come out.
 */
import { expect, test } from "vitest";
import { mergeVisibleSectionsOrder } from "../navigation/merge-visible-sections-order";
import { arrangeOverviewTiles } from "./arrange-overview-tiles";
import { buildOverviewTiles } from "./catalogue/overview-tile-factories";
import type { MetricFields, OverviewTileContext } from "./catalogue/tile.types";
import { cleanSectionsPreference } from "./overview-sections";

/**
 * Features are set up here, so a test overrides just the flag it is about.
 */
const CONTEXT: OverviewTileContext = {
  canConfigureAiAgent: true,
  canConfigureEcommerceIntegration: true,
  ecommerceConfigured: true,
  accessToLegacyProducts: false,
  qualifiedLeadsConfigured: true,
};

const build = (
  metric: string,
  current: MetricFields,
  previous?: MetricFields,
  context?: Partial<OverviewTileContext>,
) =>
  buildOverviewTiles(
    { current_period: { [metric]: current }, previous_period: { [metric]: previous } },
    { ...CONTEXT, ...context },
  ).map(({ widgetProps }) => widgetProps);

// Expected values are current, previous and difference. Rates become ratios but differ in points:
// 87 against 80 gives 0.87, 0.8 and 7. A period without ratings has no rate (NaN) and no change,
// though one neutral ticket rating is enough for a real 0. Differences come from the raw values:
// 10.6 and 8.4 show as 11 and 8, yet differ by 2.2, shown as 2.
test.each<[string, MetricFields, MetricFields | undefined, number[]]>([
  ["chats_missed_chats", { total: 4 }, undefined, [4, 0, 4]],
  ["ai_agent_resolutions", { total_chats: 4, resolution_rate: 75 }, { total_chats: 0 }, [0.75, Number.NaN, 0]],
  ["chats_csat_manual", { csat: 87, good: 13, bad: 2 }, { csat: 80, good: 4, bad: 1 }, [0.87, 0.8, 7]],
  ["chats_csat_manual", { csat: 0, good: 0, bad: 0 }, { csat: 87, good: 13, bad: 2 }, [Number.NaN, 0.87, 0]],
  ["fernholt_tickets_ratings", { csat: 0, neutral: 1 }, { csat: 50, good: 1, bad: 1 }, [0, 0.5, -50]],
  ["chats_per_hour_manual", { chats_per_hour_manual: 3.18 }, { chats_per_hour_manual: 3.46 }, [3.18, 3.46, -0.2]],
  ["chats_per_hour_manual", { chats_per_hour_manual: 3.3 }, { chats_per_hour_manual: 3.1 }, [3.3, 3.1, 0.2]],
  ["chats_first_response_time", { first_response_time: 10.6 }, { first_response_time: 8.4 }, [11, 8, 2]],
  ["fernholt_tickets_response_time", { sum_seconds_to_response: 100, count: 3 }, { count: 0 }, [33, 0, 33]],
])(
  "%s compares %j with %j",
  (metric, current, previous, [currentPeriodValue, previousPeriodValue, differenceValue]) => {
    // The array also requires exactly one tile, and NaN matches NaN here.
    expect(build(metric, current, previous)).toMatchObject([
      { currentPeriodValue, previousPeriodValue, differenceValue },
    ]);
  },
);

// 50 of 200 gives the 25% share. Without ecommerce a single offer replaces both sales tiles.
test("a feature that isn't set up gets an offer in place of its figure", () => {
  const sales = { total: 200, ai_agent_total: 50 };
  expect(build("sales_total_sales", sales)).toMatchObject([{ title: "All sales" }, { titleRight: "25% of all sales" }]);
  expect(build("sales_total_sales", sales, {}, { ecommerceConfigured: false })).toEqual([
    {
      cta: expect.objectContaining({
        content: expect.stringContaining("Analyze how chats"),
        link: "/settings/websites",
      }),
    },
  ]);
  // Only the second tile turns into an offer, and it keeps its report link.
  expect(build("sales_total_sales", { total: 200 }, {}, { canConfigureAiAgent: false })[1]).toMatchObject({
    reportLink: "/reports/ecommerce/ai-agent-sales",
    cta: { content: "Use AI Agents to boost your sales made through chats." },
  });
  expect(build("leads", {}, {}, { qualifiedLeadsConfigured: false })[1]).toEqual({
    cta: expect.objectContaining({ link: "/settings/customers/customer-fields" }),
  });
});

test("topics need cases or topics, and only the largest are listed", () => {
  // Six topics go in unsorted; the five largest come out in descending order, so the count of 1 is
  // dropped.
  const top_topics = [2, 7, 1, 5, 3, 4].map((count) => ({ id: `t${count}`, name: "", threads_count: count }));
  expect(build("top_chat_topics", { top_topics })).toMatchObject([
    { items: [7, 5, 4, 3, 2].map((count) => ({ count })) },
  ]);
  expect(build("top_chat_topics", {})).toEqual([]);
  // One ticket is enough for the topics tile to appear without topics. The unknown metric yields
  // no tile.
  const current_period = { unknown: {}, top_chat_topics: {}, total_cases: { tickets: 1 } };
  const types = buildOverviewTiles({ current_period }, CONTEXT).map(({ widgetType }) => widgetType);
  expect(types).toEqual(["topics-list", "total-cases"]);
});

// Each letter is a plain tile, except D, which is a donut. Brackets mark tiles stacked in one
// cell, so "[ab]" is one cell and "a b" two.
test.each([
  ["abcd", "a b c d"],
  ["ab", "[ab]"],
  ["Dab", "D a b"],
  ["aDbcd", "D b c d [a]"],
  ["abDc", "[ab] D [c]"],
])("the tiles %s are arranged as %s", (names, expected) => {
  const tiles = [...names].map((name) => ({
    name,
    widgetType: name === "D" ? ("donut" as const) : ("plain" as const),
  }));
  const cells = arrangeOverviewTiles(tiles).map(({ isStacked, tiles }) => {
    const text = tiles.map(({ name }) => name).join("");
    return isStacked ? `[${text}]` : text;
  });
  expect(cells.join(" ")).toBe(expected);
});

test("a stored layout is cleaned, and a hidden section keeps its place", () => {
  // The duplicate and the unknown id are dropped, the missing sections follow in default order,
  // and a string in place of a list counts as empty.
  expect(cleanSectionsPreference({ order: ["chats", "chats", "foo"], collapsed: "leads" })).toEqual({
    order: ["chats", "top-features", "ai-agent", "leads", "tickets"],
    collapsed: [],
  });
  // "c" isn't among the visible sections, so it stays third while the others are reordered around
  // it.
  expect(mergeVisibleSectionsOrder(["d", "a", "b", "e"], [..."abcde"]).join("")).toBe("dacbe");
});
