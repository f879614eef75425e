/*
 * Turns rules into short descriptions made of a label, an operator and values, for showing them
 * without their inputs. `describeRule` handles a single rule, and `describeUrlRules` merges the
 * page URL rules into one description. `summarizeRule` then flattens either result into a string.
 */
import { CAMPAIGN_RULE_LABELS, type CampaignRule } from "../../../model/campaign-rule";
import { getRuleText } from "../../form/rule-checks";
import { ACTIVITY_LABELS, ADS_PLATFORM_LABELS, findLocation, INTENT_LABELS, OPERATOR_LABELS } from "./rule-options";

export interface RuleDescription {
  label: string;
  /** The custom variable's name. */
  subject?: string;
  operator?: string;
  /**
   * When empty, `summarizeRule` returns the label alone and leaves out the operator. A description
   * with values therefore needs an operator too.
   */
  values: string[];
}

/** A description as the text of one tag. */
export const summarizeRule = ({ label, subject, operator, values }: RuleDescription): string =>
  values.length > 0 ? `${subject ?? label} ${operator} ${values.join(", ")}` : label;

/**
 * Counts the ellipsis but not the protocol, which is removed first.
 */
const SHORT_URL_LENGTH = 28;
const SHOWN_URLS = 2;

function shortenUrl(url: string): string {
  const bare = url.replace(/^https?:\/\//i, "");
  // A text of 28 characters stays whole, and one of 29 becomes its first 27 plus the ellipsis, so
  // the result never exceeds 28.
  return bare.length > SHORT_URL_LENGTH ? `${bare.slice(0, SHORT_URL_LENGTH - 1)}…` : bare;
}

/** The page URL rules as one line. With several operators in use it only names them. */
export function describeUrlRules(rules: CampaignRule[]): RuleDescription {
  const label = CAMPAIGN_RULE_LABELS["current-page-url"];
  // The set keeps each operator once, so three "contains" rules leave `otherOperators` empty.
  // Without rules, `operator` is undefined and the label is returned alone.
  const [operator, ...otherOperators] = new Set(rules.map((rule) => rule.operator));
  if (!operator || otherOperators.length > 0) return { label, values: [] };
  const urls = rules.map(getRuleText).filter(Boolean);
  // Five URLs give the first two and "+3". Blank ones were filtered out before and don't count.
  const rest = urls.length > SHOWN_URLS ? [`+${urls.length - SHOWN_URLS}`] : [];
  return {
    label,
    operator: OPERATOR_LABELS[operator],
    values: [...urls.slice(0, SHOWN_URLS).map(shortenUrl), ...rest],
  };
}

export function describeRule(rule: CampaignRule): RuleDescription {
  const label = CAMPAIGN_RULE_LABELS[rule.type];
  const text = getRuleText(rule);
  // Rules such as the number of visited pages carry no operator by default and read as "is at
  // least".
  const operator = OPERATOR_LABELS[rule.operator ?? "greater-or-equal"];
  // For kinds that always read "is". A missing or empty value gives no values instead of an empty
  // tag.
  const is = (value: string | undefined) => ({ label, operator: "is", values: value ? [value] : [] });
  switch (rule.type) {
    case "exit-intent":
      return is(ACTIVITY_LABELS[rule.value ? "exit" : "browsing"]);
    case "location":
      return is(findLocation(text)?.name ?? text);
    case "intent-custom-variable":
      // A stored name without a label is shown as it is, as happens for locations and platforms
      // too.
      return is(INTENT_LABELS[text] ?? text);
    case "ads-traffic":
      return is(ADS_PLATFORM_LABELS[rule.variableName ?? ""] ?? rule.variableName);
    case "browsing-time":
      return { ...is(`${text} seconds`), label: "Browsing time" };
    case "visited-pages-order":
      return { label: "Visited pages in exact order", values: [] };
    case "custom-variable":
      // The variable's name becomes the subject, which `summarizeRule` puts in place of the label:
      // "plan is exactly pro".
      return { label, subject: rule.variableName, operator, values: text ? [text] : [] };
    default:
      return { label, operator, values: text ? [text] : [] };
  }
}
