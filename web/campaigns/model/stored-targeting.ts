/**
 * Stored rules can say more than the editor does: "more than 5 visits" is read as "returning", and `and` can be mixed
 * with `or`. Saving therefore rewrites only the rules that were edited.
 */

import { isEqual, omit, partition } from "es-toolkit";
import type { GreetingRule } from "@/services/configuration/greetings/greetings.types";
import type { Campaign, GreetingRuleCondition } from "./campaign.types";
import { type CampaignRule, isUrlRule } from "./campaign-rule";
import { type CampaignSettings, readImplicitRules, toTimeOnPageRule, writeImplicitRules } from "./implicit-rules";
import { readRule, writeRule } from "./rule-mapping";

/**
 * A setting at its value here restricts nobody. `writeSetting` also spreads these under the one
 * setting that it rewrites, so the other two go in as unset.
 */
const NO_SETTINGS: CampaignSettings = { timeOnPage: 0, visitorType: "all", deviceTargeting: "all" };
const SETTING_NAMES = ["timeOnPage", "visitorType", "deviceTargeting"] as const;

/**
 * `rules` stays aligned with `others` by index until the return, because `unreadRules` finds the
 * gaps by position. Filtering out the undefined entries earlier would pair the wrong rules.
 */
export function readTargeting(stored: GreetingRule[]) {
  const { settings, sources, others } = readImplicitRules(stored);
  const rules = others.map(readRule);
  // One "or" among the rules that aren't on the URL makes the whole campaign "or": conditions and,
  // or, and are read as "or".
  const isAnyEnough = stored.some(({ type, condition }) => type !== "url_current" && condition === "or");
  const rulesLogicOperator: GreetingRuleCondition = isAnyEnough ? "or" : "and";
  return {
    settings,
    sources,
    rulesLogicOperator,
    rules: rules.filter((rule) => rule !== undefined),
    /** The rules that the editor can't show. */
    unreadRules: others.filter((_, index) => !rules[index]),
  };
}

export function writeRules(campaign: Campaign): GreetingRule[] {
  const { storedRules = [], rulesLogicOperator: logic } = campaign;
  const before = readTargeting(storedRules);
  const isSameLogic = logic === before.rulesLogicOperator;
  // The service refuses a greeting without rules, so one that targets everybody has this one.
  const placeholder = toTimeOnPageRule(0);

  // A stored rule is kept when the setting still equals what was read from it. A rule for more
  // than 5 visits thus keeps its 5 while the campaign says "returning".
  function writeSetting(name: keyof CampaignSettings): GreetingRule[] {
    const value = campaign[name] ?? NO_SETTINGS[name];
    const source = before.sources[name];
    if (!source || value !== before.settings[name]) return writeImplicitRules({ ...NO_SETTINGS, [name]: value });
    const kept: GreetingRule = { ...omit(source, ["id"]), condition: isSameLogic ? source.condition : "and" };
    // A stored placeholder is dropped here, or it would stay beside real rules. The last line adds
    // it again if nothing else is left.
    return isEqual(kept, placeholder) ? [] : [kept];
  }

  // Both sides of the comparison go through `writeRule` with the new logic, so only an edit of the
  // rule itself makes them differ, not a change of the logic.
  function writeCondition(rule: CampaignRule): GreetingRule[] {
    const written = writeRule(rule, logic);
    if (!written) return [];
    const source = storedRules.find(({ id }) => String(id) === rule.id);
    const read = source && readRule(source);
    if (!read || !isEqual(writeRule(read, logic), written)) return [written];
    // URL rules have no say in the logic that was read, so a change of it leaves their condition
    // alone.
    const condition = isSameLogic || isUrlRule(rule) ? source.condition : logic;
    return [{ ...written, operator: source.operator ?? written.operator, condition }];
  }

  const rules = [
    ...SETTING_NAMES.flatMap(writeSetting),
    ...partition(campaign.rules, isUrlRule).flat().flatMap(writeCondition),
    ...before.unreadRules.map((rule) => omit(rule, ["id"])),
  ];
  return rules.length > 0 ? rules : [placeholder];
}
