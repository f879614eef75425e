/** Time on page, visitor type and device are settings of a campaign, which the service stores as ordinary rules. */

import type {
  GreetingRule,
  GreetingRuleOperator,
  GreetingRuleType,
} from "@/services/configuration/greetings/greetings.types";
import type { Campaign, CampaignDeviceTargeting, CampaignVisitorType } from "./campaign.types";

export type CampaignSettings = Pick<Campaign, "timeOnPage" | "visitorType" | "deviceTargeting">;

/**
 * Reduces a visit count to the nearest of three types, so detail is lost: `equals` 3 and
 * `greater_than` 5 both become "returning".
 */
function readVisitorType(rule: GreetingRule | undefined): CampaignVisitorType {
  // A missing rule or value parses to NaN, which means no restriction.
  const visits = Number.parseFloat(rule?.value ?? "");
  if (Number.isNaN(visits)) return "all";
  switch (rule?.operator) {
    case "equals":
      return visits < 2 ? "first-time" : "returning";
    case "greater_than":
      return visits === 0 ? "all" : "returning";
    case "greater_or_equal":
      return visits < 2 ? "all" : "returning";
    case "lower_than":
      // Below 2 leaves only the first visit, while below 3 also admits the second.
      return visits < 3 ? "first-time" : "all";
    case "lower_or_equal":
      return visits < 2 ? "first-time" : "all";
    default:
      return "all";
  }
}

/**
 * Numeric keys are strings at run time, so they match the rule's text values "1" and "0".
 */
const DEVICES: Partial<Record<string, CampaignDeviceTargeting>> = { 1: "mobile", 0: "desktop" };

/** Reads each setting from the first rule of its type, and returns the rules that are left. */
export function readImplicitRules(rules: GreetingRule[]): {
  settings: CampaignSettings;
  /**
   * The stored rule behind each setting, or undefined where the setting is a default.
   */
  sources: Record<keyof CampaignSettings, GreetingRule | undefined>;
  others: GreetingRule[];
} {
  const find = (type: GreetingRuleType) => rules.find((rule) => rule.type === type);
  const [time, visits, device] = [find("visit_time_page"), find("visits_number"), find("is_mobile")];
  // An absent or unreadable time becomes 0.
  return {
    settings: {
      timeOnPage: Number(time?.value) || 0,
      visitorType: readVisitorType(visits),
      deviceTargeting: DEVICES[device?.value ?? ""] ?? "all",
    },
    sources: { timeOnPage: time, visitorType: visits, deviceTargeting: device },
    others: rules.filter((rule) => rule !== time && rule !== visits && rule !== device),
  };
}

/**
 * Values are stored as text, so 15 seconds becomes "15".
 */
const toRule = (type: GreetingRuleType, operator: GreetingRuleOperator, value: number): GreetingRule => ({
  type,
  condition: "and",
  operator,
  value: String(value),
});

export const toTimeOnPageRule = (seconds: number): GreetingRule =>
  toRule("visit_time_page", "greater_or_equal", seconds);

/**
 * A default needs no rule: 0 seconds and "all" write nothing. For 15 seconds, returning visitors
 * and mobile, the result is `visit_time_page` from 15, `visits_number` from 2 and `is_mobile`
 * equal to 1, in that order.
 */
export function writeImplicitRules({ timeOnPage, visitorType, deviceTargeting }: CampaignSettings): GreetingRule[] {
  return [
    timeOnPage > 0 && toTimeOnPageRule(timeOnPage),
    visitorType === "first-time" && toRule("visits_number", "equals", 1),
    visitorType === "returning" && toRule("visits_number", "greater_or_equal", 2),
    deviceTargeting === "mobile" && toRule("is_mobile", "equals", 1),
    deviceTargeting === "desktop" && toRule("is_mobile", "equals", 0),
  ].filter((rule) => rule !== false);
}
