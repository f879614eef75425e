import { CampaignRuleTexts } from "@/foundation/validation/campaign-rule-limits";
import { getMaxUrlLength, validateFieldValue, validateUrlRuleValue } from "@/foundation/validation/campaign-rules";
import { type CampaignRule, newRuleId, type UrlOperator } from "../../../model/campaign-rule";
import { getRuleText, RuleLimits } from "../../form/rule-checks";

/** In the order in which a used operator offers its partner. */
const PARTNERS: Record<UrlOperator, UrlOperator> = {
  equal: "contains",
  contains: "equal",
  "not-equal": "doesnt-contain",
  "doesnt-contain": "not-equal",
};
const OPERATORS = Object.keys(PARTNERS) as UrlOperator[];

export const getUsedOperators = (rules: CampaignRule[]): UrlOperator[] => [
  ...new Set(rules.map(({ operator = "contains" }) => operator as UrlOperator)),
];

export const getUrlTags = (rules: CampaignRule[]): string[] => rules.map(getRuleText).filter(Boolean);

/** Without a URL one empty rule remains, which keeps its row on screen and the form invalid. */
export const toUrlRules = (tags: string[], operator: UrlOperator): CampaignRule[] =>
  (tags.length > 0 ? tags : [""]).map((value) => ({ id: newRuleId(), type: "current-page-url", operator, value }));

/** The operator of the row that can be added; none once its partner has a row too. */
export function getNextOperator(used: UrlOperator[]): UrlOperator | undefined {
  const first = OPERATORS.find((operator) => used.includes(operator));
  const next = first ? PARTNERS[first] : "contains";
  return used.includes(next) ? undefined : next;
}

/** Both operators of a pair, when both have a row. */
export function getLockedPair(used: UrlOperator[]): UrlOperator[] | undefined {
  const operator = used.find((operator) => used.includes(PARTNERS[operator]));
  return operator && [operator, PARTNERS[operator]];
}

export function getAddOperatorLimit(urlRulesCount: number, nonUrlRulesCount: number): string | undefined {
  const { TOTAL, PER_TYPE } = RuleLimits;
  const count = urlRulesCount + nonUrlRulesCount;
  if (count > TOTAL) return `This campaign has more than ${TOTAL} conditions. Remove some first.`;
  if (urlRulesCount > PER_TYPE) return `This campaign has more than ${PER_TYPE} URLs. Remove some first.`;
  if (urlRulesCount >= PER_TYPE) return `A campaign can have up to ${PER_TYPE} URLs.`;
  return count >= TOTAL ? `A campaign can have up to ${TOTAL} conditions.` : undefined;
}

export interface UrlCounts {
  /** URL rules with a value, of every operator. */
  totalUrlRulesCount: number;
  nonUrlRulesCount: number;
}

export function getUrlCapacity(tagsCount: number, { totalUrlRulesCount, nonUrlRulesCount }: UrlCounts) {
  const cap = Math.min(Math.max(0, RuleLimits.TOTAL - nonUrlRulesCount), RuleLimits.PER_TYPE);
  const room = Math.max(0, cap - (totalUrlRulesCount - tagsCount));
  const isOver = totalUrlRulesCount > cap;
  const isAtCap = cap > 0 && totalUrlRulesCount === cap;
  return { cap, room, isOver, isAtCap, isFull: isOver || isAtCap || (room === 0 && tagsCount === 0) };
}

export const getUrlTagError = (tag: string, operator: UrlOperator): string =>
  validateUrlRuleValue(tag, operator) || validateFieldValue(tag, getMaxUrlLength(operator));

export function getUrlTagsError(tags: string[], operator: UrlOperator, isRequired: boolean): string | undefined {
  if (tags.length === 0) return isRequired ? CampaignRuleTexts.EMPTY_VALUE : undefined;
  return tags.map((tag) => getUrlTagError(tag, operator)).find(Boolean);
}
