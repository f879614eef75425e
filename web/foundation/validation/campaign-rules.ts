/*
 * Checks campaign targeting rules and message texts, and returns messages to show beside the
 * fields. validateRule picks the check by rule type, and validateRules merges the results into one
 * object keyed by rule or URL entry id. An id may be absent or hold an empty string when valid, so
 * hasRuleErrors is the way to ask whether anything failed.
 */
import { CampaignLimits, CampaignRuleTexts } from "./campaign-rule-limits";
import { isValidUrl } from "./links";

interface UrlEntry {
  id: string;
  url: string;
  operator: string;
}

/** What the checks read of a targeting rule. */
export interface CheckedRule {
  id: string;
  type: string;
  value?: string | number | boolean;
  operator?: string;
  variableName?: string;
  urlsFunnel?: readonly UrlEntry[];
  urls?: readonly UrlEntry[];
}

export interface VariableErrors {
  valueError?: string;
  variableError?: string;
}

/** Error messages by rule id, or by URL entry id where a rule has several. An empty string means valid. */
export type RuleErrors = Record<string, string | VariableErrors>;

const WHOLE_URL_OPERATORS = ["equal", "not-equal"];
const NUMBER_OPERATORS = ["lower-than", "lower-or-equal", "greater-than", "greater-or-equal"];

const isWholeUrl = (operator = "") => WHOLE_URL_OPERATORS.includes(operator);

/**
 * Whole-URL operators allow 2048 characters; other operators, or none, allow 255.
 */
export function getMaxUrlLength(operator?: string): number {
  return isWholeUrl(operator) ? CampaignLimits.URL_LENGTH : CampaignLimits.URL_PART_LENGTH;
}

export function validateMessageLength(text: string): string {
  // Blanks at the ends do not count, so a text of spaces is empty and 1000 letters followed by a
  // space still fit.
  const { length } = text.trim();
  if (length === 0) return CampaignRuleTexts.EMPTY_MESSAGE;
  const limit = CampaignLimits.MESSAGE_LENGTH;
  return length > limit ? `Message exceeds the ${limit} character limit` : "";
}

export function validateFieldValue(text: string, limit: number = CampaignLimits.FIELD_LENGTH): string {
  const { length } = text.trim();
  if (length === 0) return CampaignRuleTexts.EMPTY_VALUE;
  return length > limit ? CampaignRuleTexts.TOO_LONG : "";
}

export function validateNumericValue(text: string): string {
  const fault = validateFieldValue(text);
  if (fault) return fault;
  // Accepts `12`, `1.5` and `.5`; rejects `5.`, `-3` and `1e3`.
  return /^\d*\.?\d+$/.test(text.trim()) ? "" : CampaignRuleTexts.NOT_A_NUMBER;
}

/**
 * Both ends are allowed: with 1 to 99, the values 1 and 99 pass while 0 and 100 give a message.
 */
export function validateRange(value: number, min: number, max: number): string {
  return value < min || value > max ? `Enter between ${min} and ${max}` : "";
}

export function validateUrlRuleValue(value: string, operator: string): string {
  // A blank value passes here, since validateFieldValue is what reports emptiness. Partial URLs
  // are not checked for form either.
  const isChecked = isWholeUrl(operator) && value.trim() !== "";
  return isChecked && !isValidUrl(value) ? CampaignRuleTexts.INVALID_URL : "";
}

const validateUrls = (entries: readonly UrlEntry[] = []): RuleErrors =>
  Object.fromEntries(entries.map(({ id, url, operator }) => [id, validateFieldValue(url, getMaxUrlLength(operator))]));

function validateVariable({ value, variableName = "", operator = "" }: CheckedRule): VariableErrors {
  const validateValue = NUMBER_OPERATORS.includes(operator) ? validateNumericValue : validateFieldValue;
  // Only null and undefined become empty text; 0 and false turn into "0" and "false" and count as
  // filled in.
  const valueError = validateValue(String(value ?? ""));
  const variableError = validateFieldValue(variableName);
  // If either field fails, both keys are present and the valid one holds an empty string.
  return valueError || variableError ? { valueError, variableError } : {};
}

export function validateRule(rule: CheckedRule): RuleErrors {
  const { id, type, operator } = rule;
  const text = String(rule.value ?? "");
  const checkRange = ({ min, max }: { min: number; max: number }): RuleErrors => {
    const fault = validateRange(Number(rule.value), min, max);
    return fault ? { [id]: fault } : {};
  };

  switch (type) {
    case "visited-pages-order":
      return validateUrls(rule.urlsFunnel);
    case "custom-variable":
      return { [id]: validateVariable(rule) };
    case "browsing-time":
      return checkRange(CampaignLimits.BROWSING_TIME);
    case "visited-pages-number":
      return checkRange(CampaignLimits.PAGE_VIEWS);
    case "url-match-page-view-number": {
      const faults = checkRange(CampaignLimits.PAGE_VIEWS);
      // checkRange adds the id only on a fault, so its presence is the test. The URLs are checked
      // once the page count is in range.
      return id in faults ? faults : validateUrls(rule.urls);
    }
    case "current-page-url":
    case "referrer-url":
    case "visited-page":
      return { [id]: validateFieldValue(text, getMaxUrlLength(operator)) };
    case "ads-traffic":
    case "exit-intent":
      // These types are valid whatever their value.
      return {};
    default:
      return { [id]: validateFieldValue(text) };
  }
}

/** @public */
export function validateRules(rules: readonly CheckedRule[]): RuleErrors {
  // Ids must be unique across rules and URL entries, because a later result replaces an earlier
  // one with the same id. An empty list gives an empty object.
  return Object.assign({}, ...rules.map(validateRule));
}

/** @public */
export function hasRuleErrors(errors: RuleErrors): boolean {
  return Object.values(errors).some((error) =>
    typeof error === "string" ? error !== "" : Boolean(error.valueError || error.variableError),
  );
}
