/*
 * Checks the form's validation and the URL row arithmetic through their public functions. The
 * table test lays a few fields over a valid base form and compares the last error with the
 * expected text, or with undefined for a valid form. The other tests call the rule check and the
 * URL helpers directly.
 */
import { expect, test } from "vitest";
import type { GreetingButton } from "@/services/configuration/greetings/greetings.types";
import type { CampaignRule } from "../../model/campaign-rule";
import { getNextOperator, getUrlCapacity } from "../conditions/urls/url-rules";
import type { CampaignEditorForm, MessageElement } from "./editor-form";
import { getFormErrors } from "./editor-schema";
import { campaignRuleCheck } from "./rule-checks";

type Fields = Partial<CampaignEditorForm>;

/**
 * Valid as it stands: it has no message part, and the schema treats each part as optional. An
 * error in a table row therefore comes from the fields laid over it.
 */
const FORM: CampaignEditorForm = {
  type: "text",
  name: "Sale",
  groupId: "0",
  greetingApiType: "normal",
  visitorType: "all",
  timeOnPage: 0,
  rules: [],
  rulesLogicOperator: "and",
  triggerWhenOffline: 0,
  activeFrom: "",
  activeUntil: "",
};

const card = (element: MessageElement): Fields => ({ type: "card", card: { element } });
/**
 * The title and the button already make two element types, so the card passes that check and just
 * the button is tested.
 */
const withButton = (type: GreetingButton["type"], value: string, text = "Go") =>
  card({ title: "Hi", buttons: [{ postback_id: "b", role: "default", type, value, text }] });
/**
 * Ids join type and index, as in "referrer-url0", so they stay unique when lists of different
 * types are combined. The rule check looks errors up by id.
 */
const rules = (count: number, type: CampaignRule["type"], fields?: Partial<CampaignRule>): CampaignRule[] =>
  Array.from({ length: count }, (_, at) => ({ id: type + at, type, operator: "contains", value: "/a", ...fields }));
const image = { url: "https://shop.example/a.png" };
/**
 * Sits exactly at the total limit: 28 + 10 rules, plus one each for time on page and visitor type,
 * make 40. Adding a device makes 41. It uses "or" because under "and" the 10 referrer rules and 2
 * settings would break the limit of 10.
 */
const forty: Fields = {
  rulesLogicOperator: "or",
  timeOnPage: 10,
  visitorType: "returning",
  rules: [...rules(28, "current-page-url"), ...rules(10, "referrer-url")],
};

test.each<[Fields, string | undefined]>([
  [{ text: { message: "" } }, "Missing the greeting text"],
  [{ text: { message: ` ${"a".repeat(1000)} ` } }, undefined],
  [{ text: { message: "a".repeat(1001) } }, "Message exceeds the 1000 character limit"],
  [card({ title: "Hi" }), "At least two element types are required for a card"],
  [card({ title: "Hi", image }), undefined],
  [card({ title: "   ", subtitle: "Hi", image }), "Missing the card title"],
  [card({ title: "Hi", image: { url: "a.png" } }), "Paste the full URL including https://"],
  [withButton("url", "javascript:alert(1)"), "Not a valid URL"],
  [withButton("url", "shop.example/pots?size=9"), undefined],
  [withButton("phone", "call me"), "Not a valid phone number"],
  [withButton("copy", " "), "Missing the button value"],
  [withButton("cancel", "", ""), "Missing the button title"],
  [
    { type: "quick_replies", quick_replies: { element: { title: "Hi" } } },
    "At least one quick reply button is required",
  ],
  [forty, undefined],
  [{ ...forty, deviceTargeting: "mobile" }, "Exceeded maximum rules (40)"],
  [{ rules: rules(31, "referrer-url") }, "Exceeded per-type rule limit (30)"],
  [{ rules: rules(10, "referrer-url"), timeOnPage: 5 }, "Exceeded AND condition limit (10)"],
  [{ rules: rules(1, "current-page-url", { value: "" }) }, "URL rule has an empty value"],
  [{ rules: rules(1, "current-page-url", { operator: "equal" }) }, "URL rule contains an invalid URL"],
  [{ rules: rules(1, "browsing-time", { value: 901 }) }, "A condition has errors"],
])("form %# has the expected error", (fields, message) => {
  // Earlier errors may exist. A URL rule "equal" to "/a" fails its own check at "rules.0" first,
  // and then the form-wide check at "rules", which is the text compared here.
  expect(Object.values(getFormErrors({ ...FORM, ...fields })).at(-1)).toBe(message);
});

test("a rule's check names each field that is wrong", () => {
  expect(campaignRuleCheck({ id: "r", type: "custom-variable", variableName: "", value: "" })).toMatchObject({
    valueError: "Value cannot be empty",
    variableError: "Value cannot be empty",
  });
  // The same value suits "contains", which accepts a part of a URL, but not "equal", so just entry
  // "b" gets an error.
  const urlsFunnel = [
    { id: "a", url: "/cart", operator: "contains" as const },
    { id: "b", url: "/cart", operator: "equal" as const },
  ];
  expect(campaignRuleCheck({ id: "r", type: "visited-pages-order", urlsFunnel })?.subErrors).toEqual({
    b: "Enter a full URL including https://",
  });
});

test("URL rules fill the room that the other rules leave, in pairs of operators", () => {
  // With 39 other rules the cap is 40 - 39 = 1, so the first URL still fits and the second case is
  // full.
  expect(getUrlCapacity(0, { totalUrlRulesCount: 0, nonUrlRulesCount: 39 })).toMatchObject({ room: 1, isFull: false });
  expect(getUrlCapacity(1, { totalUrlRulesCount: 1, nonUrlRulesCount: 39 })).toMatchObject({ isFull: true });
  // The other rows hold 12 - 2 = 10 URLs, which leaves this row 30 - 10 = 20.
  expect(getUrlCapacity(2, { totalUrlRulesCount: 12, nonUrlRulesCount: 0 })).toMatchObject({ cap: 30, room: 20 });
  expect(getNextOperator(["not-equal"])).toBe("doesnt-contain");
  expect(getNextOperator(["contains", "equal"])).toBeUndefined();
});
