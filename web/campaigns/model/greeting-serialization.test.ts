/*
 * Checks the conversion between stored greetings and campaigns, mostly as round trips: `rule` and
 * `read` build a campaign from stored rules, and `toGreetingPayload` turns it back. The central
 * promise is that saving without edits returns the targeting as it was stored, even where the
 * editor's own form is poorer. Further cases cover how visit counts are read, the order of written
 * rules, empty fields on create and update, and the status by start date.
 */
import { describe, expect, test } from "vitest";
import type { Greeting, GreetingRule } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "./campaign.types";
import { getCampaignType } from "./campaign-status";
import { formatGreetingDate, toCampaign, toGreetingPayload } from "./greeting-serialization";

const rule = (type: string, operator: string, value: string, others?: Partial<GreetingRule>) =>
  ({ type, operator, value, condition: "and", ...others }) as GreetingRule;

/**
 * Each rule gets an id from its position, because `readRule` skips rules without one.
 */
const read = (rules: GreetingRule[], others?: Partial<Greeting>) =>
  toCampaign({
    id: 7,
    name: "Sale",
    group: 2,
    active: false,
    properties: {},
    rules: rules.map((rule, index) => ({ id: index + 1, ...rule })),
    ...others,
  });

describe("opening and saving keeps the targeting", () => {
  const urls = [{ url: "/care", operator: "doesnt_contain" as const }];

  // Several of these say more than the editor can express. A `geolocation` rule with
  // `doesnt_equal` would be written with `equals`, and `visits_number` above 5 is read as
  // "returning", which would be written as 2 or more. Others, such as `invented_later`, have no
  // editor form at all.
  test.each([
    rule("visit_time_site", "greater_or_equal", "20"),
    rule("pages_view_number", "greater_or_equal", "3"),
    rule("url_current", "doesnt_equal", "https://shop.example/", { condition: "or" }),
    rule("url_visited", "contains", "/cart", { condition: "or" }),
    rule("url_referrer", "equals", "https://news.example/"),
    rule("geolocation", "equals", "Germany"),
    rule("url_funnel", "equals", "", { urls }),
    rule("custom_variable", "greater_than", "5", { session_field: { orders: "5" } }),
    rule("ads_traffic", "equals", "", { variable_name: "google" }),
    rule("ads_traffic", "equals", ""),
    rule("url_match_page_view_number", "lower_than", "4", { urls }),
    rule("visit_time_page", "greater_or_equal", "0"),
    rule("visits_number", "equals", "1"),
    rule("is_mobile", "equals", "0"),
    rule("search_keyword", "contains", "fern"),
    rule("custom_variable", "equals", "", { session_field: { plan: "" } }),
    rule("invented_later", "equals", "x"),
    rule("visits_number", "greater_than", "5"),
    rule("visits_number", "lower_than", "5"),
    rule("visit_time_page", "lower_than", "10"),
    rule("visit_time_site", "lower_than", "60"),
    rule("geolocation", "doesnt_equal", "Germany"),
    rule("is_mobile", "equals", "1", { condition: "or" }),
    rule("url_current", "contains", "/cart"),
  ])("$type $operator $value", (stored) => {
    // The expected rule has no id, so the ids that `read` added must not reach the payload.
    expect(toGreetingPayload(read([stored]), false).rules).toEqual([stored]);
  });

  test("only what was edited takes the editor's form", () => {
    const [visits, country, time, cart] = [
      rule("visits_number", "greater_than", "5"),
      rule("geolocation", "doesnt_equal", "Peru"),
      rule("visit_time_site", "lower_than", "60", { condition: "or" }),
      rule("url_visited", "contains", "/cart", { condition: "or" }),
    ];
    const campaign = read([visits, country, time, cart]);
    const save = (changes: Partial<Campaign>) => toGreetingPayload({ ...campaign, ...changes }, false).rules;
    // Only the browsing time is edited, from 60 to 90.
    const rules = campaign.rules.map((rule) => (rule.type === "browsing-time" ? { ...rule, value: 90 } : rule));

    // The edited rule loses its `lower_than`, as the editor knows browsing time only as a minimum,
    // but it keeps its "or". The others stay as stored.
    expect(save({ rules })).toEqual([visits, country, { ...time, operator: "greater_or_equal", value: "90" }, cart]);
    // "all" needs no rule, so the stored visits rule disappears.
    expect(save({ visitorType: "all" })).toEqual([country, time, cart]);
    // A changed logic operator reaches all four rules, including those that are otherwise
    // unedited.
    expect(save({ rulesLogicOperator: "and" })).toEqual(
      [visits, country, time, cart].map((rule) => ({ ...rule, condition: "and" })),
    );
  });

  // "1" becomes a rule with the value true, an empty string one with false, and "false" no rule,
  // so the three must stay distinct.
  test.each(["1", "", "false"] as const)("exit intent %j", (is_exit_intent) => {
    const campaign = read([], { properties: { is_exit_intent } });
    expect(toGreetingPayload(campaign, false).properties.is_exit_intent).toBe(is_exit_intent);
  });

  // The intent is read from `variable_name` and `variable_value`, but written as an entry of
  // `session_field`.
  test("an intent is a session variable", () => {
    const campaign = read([
      rule("custom_variable", "equals", "", { variable_name: "__intent", variable_value: "buy" }),
    ]);
    expect(campaign.rules).toMatchObject([{ type: "intent-custom-variable", value: "buy" }]);
    expect(toGreetingPayload(campaign, false).rules).toMatchObject([{ session_field: { __intent: "buy" } }]);
  });
});

// A count maps to a visitor type by whether it admits first visits, later ones or both. Fewer than
// 3 visits includes the second, so it is read as "all", and so is a value that isn't a number.
test.each([
  ["equals", "3", "returning"],
  ["greater_than", "0", "all"],
  ["greater_than", "1", "returning"],
  ["greater_or_equal", "1", "all"],
  ["lower_than", "2", "first-time"],
  ["lower_than", "3", "all"],
  ["lower_or_equal", "1", "first-time"],
  ["equals", "many", "all"],
])("visits %s %s are read as %s", (operator, value, visitorType) => {
  expect(read([rule("visits_number", operator, value)]).visitorType).toBe(visitorType);
});

test("settings are written first, then page URLs, then the other rules under the campaign's logic", () => {
  // The stored order is roughly the reverse of the written one, so the result can't come from
  // keeping the order.
  const campaign = read([
    rule("geolocation", "equals", "Spain", { condition: "or" }),
    rule("url_current", "contains", "/cart", { condition: "or" }),
    rule("is_mobile", "equals", "1"),
    rule("visits_number", "equals", "1"),
    rule("visit_time_page", "greater_or_equal", "15"),
  ]);
  expect(toGreetingPayload(campaign, true).rules.map(({ type, condition }) => `${type} ${condition}`)).toEqual([
    "visit_time_page and",
    "visits_number and",
    "is_mobile and",
    "url_current or",
    "geolocation or",
  ]);
  // Page URLs are written with "or" whatever the logic is, so such a rule alone doesn't make the
  // campaign's logic "or".
  expect(read([rule("url_current", "contains", "/cart", { condition: "or" })]).rulesLogicOperator).toBe("and");
});

test("a create leaves out what is empty, and an update clears it", () => {
  // The empty `use_case` gives way to the AI campaign's one, which is then written back under
  // `use_case`.
  const campaign = read([], { properties: { use_case: "", ai_campaign_use_case: "USE_CASE_REINFORCE_TRUST" } });
  const created = toGreetingPayload(campaign, true);
  // No id, dates or rich message may appear here, not even as empty keys.
  expect(Object.keys(created)).toEqual(["name", "group", "active", "type", "rules", "properties"]);
  expect(created.properties).not.toHaveProperty("addon");
  expect(toGreetingPayload(campaign, false)).toMatchObject({
    id: 7,
    active: true,
    active_from: "",
    active_until: "",
    properties: { addon: null, use_case: "USE_CASE_REINFORCE_TRUST" },
  });
  // 13:00 at an offset of one hour is 12:00 in UTC, and the milliseconds .005 are padded to
  // .005000.
  expect(formatGreetingDate("2025-03-01T13:00:00.005+01:00")).toBe("2025-03-01T12:00:00.005000Z");
});

test.each([
  [true, 60_000, "scheduled"],
  [true, -60_000, "ongoing"],
  [false, 60_000, "inactive"],
])("active %s with a start in %i ms is %s", (active, offset, status) => {
  // The start is relative to the current time, and a minute's distance outlasts the test run. The
  // last case shows that inactive wins over a future start.
  expect(getCampaignType({ active, active_from: new Date(Date.now() + offset).toISOString() })).toBe(status);
});
