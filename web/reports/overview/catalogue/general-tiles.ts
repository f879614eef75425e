/*
 * Builds the tiles of the "top-features" group: total cases, chat topics and sales. The first is
 * there whatever the figures are. The other two return nothing when they are empty and the period
 * has neither chats nor tickets, and sales become an offer to connect a platform when no store is
 * configured.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getRevenueMarketplaceLink } from "@/services/store-orders/store-links";
import { ReportName } from "../../report-names";
import type { TileFactory, TileInput, TotalCasesTileProps } from "./tile.types";
import { compare, linkTo, plain, readField, toPlainTile } from "./tile-figures";

const MAX_TOPICS = 5;

interface TopTopic {
  id: string;
  name: string;
  threads_count: number;
  description?: string;
}

/**
 * Reads the total_cases metric of the whole period, not the metric a tile is built from, so that
 * the other tiles can ask whether there was any chat or ticket.
 */
const hasCases = ({ currentPeriod: { total_cases: cases } }: TileInput) =>
  readField(cases, "chats") !== 0 || readField(cases, "tickets") !== 0;

export const totalCases: TileFactory = (input) => {
  const count = (field: string, title: string) => ({ title, units: "numbers" as const, ...compare(input, field) });
  return {
    group: "top-features",
    widgetType: "total-cases",
    widgetProps: {
      total: {
        ...count("total", "Total cases"),
        ...linkTo(ReportName.TotalCases),
        description: "Total number of chats and tickets in a period.",
      },
      chats: { ...count("chats", "Chats"), ...linkTo(ReportName.TotalChats) },
      tickets: { ...count("tickets", "Tickets"), ...linkTo(ReportName.NewTickets) },
      records: (input.current.records ?? {}) as TotalCasesTileProps["records"],
    },
  };
};

export const topChatTopics: TileFactory = (input) => {
  // map() makes a new array, so sort() doesn't reorder the response itself. Counts of 3, 9 and 9
  // become 9, 9 and 3, with equal ones in response order.
  const items = ((input.current.top_topics ?? []) as TopTopic[])
    .map(({ id, name, description, threads_count }) => ({ id, name, description, count: threads_count }))
    .sort((a, b) => b.count - a.count)
    .slice(0, MAX_TOPICS);
  // With cases but no topics the tile stays, with an empty list.
  if (items.length === 0 && !hasCases(input)) return undefined;
  return { group: "top-features", widgetType: "topics-list", widgetProps: { title: "Top chat topics", items } };
};

const salesFigure = plain("top-features", "total", {
  title: "All sales",
  description: "Total value of sales made after a chat in USD (based on daily exchange rates).",
  units: "money",
  ...linkTo(ReportName.EarnedSales),
});

export const allSales: TileFactory = (input) => {
  const { ecommerceConfigured, canConfigureEcommerceIntegration, accessToLegacyProducts } = input.context;
  // This comes before the store check, so an account with a store also gets no tile when it had
  // neither sales nor cases. With cases, a total of 0 is shown as a figure.
  if (readField(input.current, "total") === 0 && !hasCases(input)) return undefined;
  if (ecommerceConfigured) return salesFigure(input);
  const setUpLink = accessToLegacyProducts ? getRevenueMarketplaceLink() : SettingsPaths.WEBSITES;
  // Users who may not connect a store see the same offer without a link.
  return toPlainTile("top-features", {
    cta: {
      content: "Analyze how chats impact your orders. Spot top-performing sales with ease.",
      text: "Configure sales platforms",
      link: canConfigureEcommerceIntegration ? setUpLink : undefined,
    },
  });
};
