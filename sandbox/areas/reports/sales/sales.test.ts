/*
 * Checks the sales, visitor funnel and leads reports against each other instead of against fixed
 * totals, since their figures come from one generated history. The hook resets the sandbox with
 * that history and signs in before each test, so a test may swap the tokens without affecting the
 * next. The tests share one 30-day UTC query, and compare a report with its own parts or with
 * another report over the same range.
 */
import { sumBy } from "es-toolkit";
import { beforeEach, expect, test, vi } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { leadsConversionQuery } from "@/services/reports/leads-conversion.get";
import type { ReportConditions, SalesQuery } from "@/services/reports/reports.types";
import { getSalesConversion, getTotalSales } from "@/services/reports/sales.instance";
import { visitorFunnelQuery } from "@/services/reports/visitor-funnel.get";
import { Teammate } from "../../../testing/control-client";
import { putPageOnSandbox } from "../../../testing/page-on-sandbox";
import { getLastDays } from "../report-query";

// Whichever test comes first generates the history.
vi.setConfig({ hookTimeout: 60_000 });

const sandbox = putPageOnSandbox();
beforeEach(async () => {
  // The reset comes before the sign-in, so that the saved tokens belong to the workspace that the
  // test will query.
  await sandbox.control.reset({ history: true });
  tokenStorage().saveTokens(await sandbox.control.signIn());
});

const query = { timezone: "UTC", filters: getLastDays(30) };

/**
 * The conditions are merged into the filters one level down; spreading them into the query itself
 * would replace the filters and lose the 30-day range.
 */
const getSales = (more: Partial<SalesQuery> = {}, conditions?: ReportConditions) =>
  unwrap(getTotalSales({ ...query, ...more, filters: { ...query.filters, ...conditions } }));

test("sales are converted, and groups and timings each add up to the whole", async () => {
  const { summary, currencies } = await getSales();
  expect(currencies.available).toEqual(expect.arrayContaining(["EUR", "GBP", "USD"]));
  // The same sales in euros must come to 0.9 of the default total, within 0.0005.
  expect((await getSales({ currency: "EUR" })).summary.total / summary.total).toBeCloseTo(0.9, 3);

  for (const group_by of ["agents", "teams", "agent_type"] as const) {
    const groups = Object.values((await getSales({ group_by })).grouped_records ?? {});
    // With a single group the sum below would hold trivially, so the grouping has to split the
    // sales first.
    expect(groups.length).toBeGreaterThan(1);
    expect(sumBy(groups, ({ value }) => value)).toBeCloseTo(summary.total);
  }
  const [during, after] = await Promise.all([true, false].map((sale_in_chat) => getSales({}, { sale_in_chat })));
  // Both halves must have sales, or a filter that put everything on one side would still pass the
  // sum below.
  expect(Math.min(during?.summary.count ?? 0, after?.summary.count ?? 0)).toBeGreaterThan(0);
  expect((during?.summary.count ?? 0) + (after?.summary.count ?? 0)).toBe(summary.count);
});

test("a plain agent's sales are those of the chats that they may open", async () => {
  const all = await getSales({ group_by: "teams" });
  // These tokens replace the ones from the hook, so the unrestricted figures have to be fetched
  // before this line.
  tokenStorage().saveTokens(await sandbox.control.signIn(Teammate.Agent));
  const own = await getSales({ group_by: "teams" });
  expect(own.summary.count).toBeGreaterThan(0);
  expect(own.summary.count).toBeLessThan(all.summary.count);
});

test("the funnel agrees with the sales conversion, and its flows pass over hidden steps", async () => {
  const { summary = {} } = await unwrap(getSalesConversion(query));
  const { ai_sales = 0, human_sales = 0, no_chat_sales = 0, ai_chats = 0, human_chats = 0 } = summary;
  const steps = ["visit", "chat", "sale"] as const;
  const [all, focused] = await visitorFunnelQuery.ensure([
    { ...query, steps: [...steps] },
    { ...query, steps: [...steps], through: "chat" },
  ]);
  // A sale without a chat goes straight from visit to sale, while one with a chat is counted on
  // the flow from chat to sale.
  const flows = [
    { source: "visit", target: "chat", total_value: ai_chats + human_chats },
    { source: "visit", target: "sale", total_value: no_chat_sales },
    { source: "chat", target: "sale", total_value: ai_sales + human_sales },
  ];
  expect(all?.paths).toMatchObject(flows);
  // Going through chat drops the direct flow from visit to sale. The array match also checks the
  // length, so an extra path would fail.
  expect(focused?.paths).toMatchObject([flows[0], flows[2]]);
});

test("leads add up by day and by source, and agree with the funnel", async () => {
  const [result] = await leadsConversionQuery.ensure([query]);
  const {
    leads_added,
    leads_added_by_ai_agent = 0,
    leads_added_by_human = 0,
    qualified_leads_added,
  } = result?.summary ?? {};
  expect(sumBy(Object.values(result?.records ?? {}), (day) => day.leads_added ?? 0)).toBe(leads_added);
  expect(leads_added_by_ai_agent + leads_added_by_human).toBe(leads_added);
  expect(qualified_leads_added).toBeGreaterThan(10);
  expect(result?.top_campaigns).toHaveLength(5);

  const [funnel] = await visitorFunnelQuery.ensure([{ ...query, steps: ["visit", "chat", "lead"] }]);
  const { visits, engaged_visits } = result?.summary ?? {};
  // The nodes follow the order of the requested steps: visits, then engaged visits for the chat
  // step, then leads.
  expect(funnel?.nodes.map(({ total_value }) => total_value)).toEqual([visits, engaged_visits, leads_added]);
});
