/*
 * Checks campaign conditions at two levels: the list as a whole against the count limits, and each
 * rule against its own format. The limit checks add the rules that stand for settings such as time
 * on page, which aren't part of the `rules` list. The single-rule check brings the results of the
 * shared validators into one shape that separates errors of the rule, its fields and its URL
 * entries.
 */
import { countBy } from "es-toolkit";
import { validateRule, validateUrlRuleValue } from "@/foundation/validation/campaign-rules";
import type { Campaign } from "../../model/campaign.types";
import { type CampaignRule, isUrlRule } from "../../model/campaign-rule";
import { type CampaignSettings, writeImplicitRules } from "../../model/implicit-rules";

/**
 * Limits are inclusive: the checks here fail only above them, so 40 rules in total still pass.
 */
export const RuleLimits = { TOTAL: 40, PER_TYPE: 30, AND_CONDITIONS: 10, PAGE_VIEW_URLS: 10 } as const;

export type Targeting = CampaignSettings & Pick<Campaign, "rules" | "rulesLogicOperator">;

/** The settings are stored as rules too, so they count towards the limits. */
export const countImplicitRules = (targeting: Targeting): number => writeImplicitRules(targeting).length;

function countAndConditions(targeting: Targeting): number {
  // URL rules are left out, and under "or" just the settings count. With "and", 10 referrer rules
  // and a time on page give 11, one too many.
  const joined = targeting.rulesLogicOperator === "and" ? targeting.rules.filter((rule) => !isUrlRule(rule)) : [];
  return joined.length + countImplicitRules(targeting);
}

/**
 * Returns the first broken limit only. Under "and", 31 referrer rules also break the AND limit,
 * but the per-type message is the one returned.
 */
export function getRuleLimitError(targeting: Targeting): string | undefined {
  const { TOTAL, PER_TYPE, AND_CONDITIONS } = RuleLimits;
  const countsByType = Object.values(countBy(targeting.rules, ({ type }) => type));
  if (targeting.rules.length + countImplicitRules(targeting) > TOTAL) return `Exceeded maximum rules (${TOTAL})`;
  if (countsByType.some((count) => count > PER_TYPE)) return `Exceeded per-type rule limit (${PER_TYPE})`;
  if (countAndConditions(targeting) > AND_CONDITIONS) return `Exceeded AND condition limit (${AND_CONDITIONS})`;
  return undefined;
}

/**
 * Values can be numbers, so they are turned into text; a missing value becomes "", while 0 stays
 * "0".
 */
export const getRuleText = ({ value }: CampaignRule): string => String(value ?? "");

export function getUrlRulesError(rules: CampaignRule[]): string | undefined {
  for (const rule of rules.filter(isUrlRule)) {
    if (!getRuleText(rule).trim()) return "URL rule has an empty value";
    if (validateUrlRuleValue(getRuleText(rule), rule.operator ?? "")) return "URL rule contains an invalid URL";
  }
  return undefined;
}

export interface RuleCheck {
  /**
   * "invalid-url" is used just when the final URL check on the rule's own value fails.
   */
  type: "validate" | "invalid-url";
  message?: string;
  valueError?: string;
  variableError?: string;
  /** By URL entry id. */
  subErrors?: Record<string, string>;
}

const URL_VALUE_TYPES: CampaignRule["type"][] = ["current-page-url", "referrer-url", "visited-page"];

/** What is wrong with a rule, if anything. */
export function campaignRuleCheck(rule: CampaignRule): RuleCheck | undefined {
  // Errors come keyed by id, both for the rule itself and for the URL entries inside it.
  const errors = validateRule(rule);
  const own = errors[rule.id];
  // The rule's own entry is either an object with errors per field or a single text, and both are
  // handled before the URL entries.
  if (typeof own === "object" && (own.valueError || own.variableError)) return { type: "validate", ...own };
  if (typeof own === "string" && own) return { type: "validate", message: own };

  const subErrors = (rule.urlsFunnel ?? rule.urls ?? []).flatMap(({ id, url, operator }) => {
    // The URL check goes first; the validator's error for that entry is the fallback.
    const error = validateUrlRuleValue(url, operator) || errors[id];
    return typeof error === "string" && error ? [[id, error] as const] : [];
  });
  if (subErrors.length > 0) return { type: "validate", subErrors: Object.fromEntries(subErrors) };

  // For other rule types this is false, so the function ends with undefined, meaning no error.
  const message = URL_VALUE_TYPES.includes(rule.type) && validateUrlRuleValue(getRuleText(rule), rule.operator ?? "");
  return message ? { type: "invalid-url", message } : undefined;
}
