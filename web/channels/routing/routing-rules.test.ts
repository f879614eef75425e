/*
 * Checks the plain functions behind the chat routing screens, from rule order and validation to
 * asset offers and manual routing. The tests pass in small literal objects and compare the
 * results, so nothing is rendered or fetched.
 */
import { expect, test } from "vitest";
import { orderRulesByNextId, relinkRules } from "@/services/configuration/auto-access/rule-order";
import { getManualRoutingGroupIds } from "@/services/configuration/properties/manual-routing";
import { getDefaultRuleName } from "./editor/use-rule-name-validation";
import { getAssetPickerConfig } from "./messaging/channel-rule-adapter";
import { getTextMatchError } from "./website/conditions";
import { toRuleEditorState, toRulePayload } from "./website/editor/rule-editor-state";
import { getTriggerSummary } from "./website/list/website-rule-rows";

/** "AB C" is rule A, which B follows, and rule C without a link. */
const toRules = (links: string) =>
  links.split(" ").map(([id = "", next_id = ""]) => ({ id, next_id, conditions: {}, access: { groups: [0] } }));

// Broken links lose no rule. In "C AX BC", A comes first and its link leads nowhere, so C and B
// follow as given, although B links to C. A pure loop such as "BA AB" keeps its given order.
test.each([
  ["BC AB C", "ABC"],
  ["AB BA C", "CAB"],
  ["BA AB", "BA"],
  ["C AX BC", "ACB"],
  ["CB AB BC", "ABC"],
])("the links %s give the order %s", (links, order) => {
  expect(orderRulesByNextId(toRules(links)).map(({ id }) => id)).toEqual([...order]);
});

// X matches no rule, so C leads; B, now last, ends up without its old link to C.
test("relinking follows the given order and skips unknown ids", () => {
  const relinked = relinkRules(toRules("AB BC C"), ["X", "C", "A", "B"]);
  expect(relinked.map(({ id, next_id = "" }) => id + next_id)).toEqual(["CA", "AB", "B"]);
});

test.each([
  ["url", "/pricing", false, true],
  ["url", "/pricing", true, false],
  ["url", " https://shop.example:8080/a?b ", true, true],
  ["url", "https://", false, false],
  ["url", "two words", false, false],
  ["domain", "shop", false, true],
  ["domain", "shop", true, false],
  ["domain", "shop.example/cart", false, false],
] as const)("the %s %j (exact: %s) is valid: %s", (kind, value, exact_match, isValid) => {
  expect(getTextMatchError(kind, { value, exact_match }) === undefined).toBe(isValid);
});

test("only URLs lose their scheme, and the order of the blocks is never sent", () => {
  // One value serves both kinds: the URL loses its outer spaces and scheme but keeps its case and
  // inner double slash, while the domain goes out untouched.
  const values = [{ value: " HTTPS://Shop.example//a ", exact_match: true }];
  const rule = { description: "A", access: { groups: [1] }, conditions: { domain: { values }, url: { values } } };
  const state = toRuleEditorState(rule);
  expect(state.conditionOrder).toEqual(["url", "domain"]);
  expect(toRulePayload(state)).toEqual({
    ...rule,
    conditions: { domain: { values }, url: { values: [{ value: "Shop.example//a", exact_match: true }] } },
  });
});

test("a trigger's summary drops countries without a name", () => {
  const summarize = (...codes: string[]) =>
    getTriggerSummary({ geolocation: { values: codes.map((country_code) => ({ country_code })) } });
  // With no named country left, the summary is empty instead of holding a condition without
  // values.
  expect(summarize("??")).toEqual([]);
  expect(summarize("??", "SE")).toMatchObject([{ count: 1, groups: [{ values: ["Sweden"] }] }]);
});

test("an asset is offered to one rule, and to one picker of it", () => {
  const assets = ["a", "b", "c", "off"].map((key) => ({ key, name: key, isUnavailable: key === "off" }));
  const rules = [
    { id: 1, name: "Own", group_id: 0, phone_number_ids: ["off"] },
    { id: 2, name: "Other", group_id: 0, phone_number_ids: ["c"] },
  ];
  // Picker 0 holds "a" and picker 1 is empty.
  const offer = (ruleId: string | undefined, index: number) =>
    getAssetPickerConfig("sms", assets, rules, ruleId)
      .getPickerOptions(index, ["a", ""])
      .map(({ key }) => key);
  // Rule 2 has "c", and "off" is unavailable to a rule that doesn't own it; a picker still lists
  // its own choice.
  expect(offer(undefined, 0)).toEqual(["a", "b"]);
  expect(offer(undefined, 1)).toEqual(["b"]);
  // Rule 1 already has "off", so it may keep it.
  expect(offer("1", 1)).toEqual(["b", "off"]);
});

test("a new rule's name is free", () => {
  // The padded name still takes number 2, and the gap at 3 is filled before 5 is considered.
  expect(getDefaultRuleName(["New rule", " New rule 2 ", "New rule 4"])).toBe("New rule 3");
});

// A team's own 1 or 0 wins over the workspace; team 2, with -1, and team 7, which isn't in the
// list, follow the workspace. The ids come back in numeric order.
test.each([
  [true, [2, 7, 10]],
  [false, [10]],
])("with manual routing %s for the workspace, teams %j route by hand", (manual_routing, ids) => {
  const team = (id: number, value: number) => ({ id, properties: { chats: { manual_routing: value } } });
  const teams = [team(10, 1), team(2, -1), team(3, 0)];
  expect(getManualRoutingGroupIds([10, 2, 3, 7], teams, { chats: { manual_routing } })).toEqual(ids);
});
