/*
 * Holds the labels, icons, picker options and default values that the rule editors and
 * descriptions share. `toOptions` turns a record of labels into options, so a record's keys are
 * what a rule stores and its order is what the user sees. `getRuleKindOptions` decides which kinds
 * may be chosen beside the other rules, and `defaultRuleFor` creates a rule of the chosen kind.
 * Ids come from `newRuleId`, for rules as well as for URL entries.
 */
import type { PickerOption } from "@/design-system/picker/picker.types";
import { singleton } from "@/foundation/config/singleton";
import { getRegions } from "@/foundation/regions/regions";
import type { IconComponent } from "@/icons/icon-component";
import { Click } from "@/icons/lib/Click";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { Hourglass } from "@/icons/lib/Hourglass";
import { Link } from "@/icons/lib/Link";
import { List } from "@/icons/lib/List";
import { NumberedList } from "@/icons/lib/NumberedList";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Place } from "@/icons/lib/Place";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { TrendingUp } from "@/icons/lib/TrendingUp";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { World } from "@/icons/lib/World";
import {
  AdsPlatform,
  ALL_ADS_PLATFORMS,
  CAMPAIGN_RULE_LABELS,
  type CampaignRule,
  type CampaignRuleOperator,
  CampaignRuleType,
  INTENT_VARIABLE,
  isUrlRule,
  newRuleId,
  type UrlEntry,
  type UrlOperator,
} from "../../../model/campaign-rule";

export const toOptions = (labels: Record<string, string>): PickerOption[] =>
  Object.entries(labels).map(([key, name]) => ({ key, name }));

/**
 * Typed as a full record, so a new kind of rule doesn't compile until it has an icon.
 */
export const RULE_ICONS: Record<CampaignRuleType, IconComponent> = {
  "browsing-time": Hourglass,
  "visited-pages-number": List,
  "current-page-url": Link,
  "visited-page": World,
  "referrer-url": OpenInNew,
  location: Place,
  "visited-pages-order": NumberedList,
  "custom-variable": CodeBlack,
  "intent-custom-variable": TargetArrow,
  "ads-traffic": TrendingUp,
  "url-match-page-view-number": VisibilityOn,
  "exit-intent": Click,
};

/**
 * The subset for matching URLs. It is spread into `OPERATOR_LABELS` below, so a changed wording
 * shows in both.
 */
export const URL_OPERATOR_LABELS: Record<UrlOperator, string> = {
  equal: "is exactly",
  contains: "contains",
  "not-equal": "is not",
  "doesnt-contain": "doesn't contain",
};

export const OPERATOR_LABELS: Record<CampaignRuleOperator, string> = {
  ...URL_OPERATOR_LABELS,
  "lower-than": "is less than",
  "lower-or-equal": "is at most",
  "greater-than": "is more than",
  "greater-or-equal": "is at least",
};

export const URL_OPERATOR_OPTIONS = toOptions(URL_OPERATOR_LABELS);

/**
 * The same keys with a longer name, such as "Page URL contains", for pickers without a label
 * beside them.
 */
export const PAGE_URL_OPERATOR_OPTIONS = URL_OPERATOR_OPTIONS.map(({ key, name }) => ({
  key,
  name: `Page URL ${name}`,
}));

/**
 * Only "equal" and "not-equal" compare a whole URL, so just these two, and not an undefined
 * operator, get the full example.
 */
export const getUrlPlaceholder = (operator: CampaignRuleOperator | undefined): string =>
  operator === "equal" || operator === "not-equal" ? "https://example.com/pricing" : "Part of a URL, such as /pricing";

export const INTENT_LABELS: Record<string, string> = {
  purchase: "Ready to buy",
  comparison: "Comparing options",
  research: "Researching",
  support: "Looking for help",
};

/**
 * `exit-intent` rules store a boolean; their editor and description map true to `exit` and false
 * to `browsing`.
 */
export const ACTIVITY_LABELS = { exit: "Leaving the website", browsing: "Browsing the website" };

/**
 * The entry for all platforms is put first so that it leads the picker.
 */
export const ADS_PLATFORM_LABELS: Record<string, string> = { [ALL_ADS_PLATFORMS]: "All platforms", ...AdsPlatform };

/**
 * A region's name serves as both key and label, so a location rule stores the name itself. Sorting
 * works on the array that `map` made and leaves the one from `getRegions` alone.
 */
export const getLocationOptions = singleton((): PickerOption[] =>
  getRegions()
    .map(({ name }) => ({ key: name, name }))
    .sort((a, b) => a.name.localeCompare(b.name)),
);

/**
 * Ignores case, so "france" finds "France". An empty text finds nothing as long as no region has
 * an empty name.
 */
export const findLocation = (value: string): PickerOption | undefined =>
  getLocationOptions().find(({ key }) => key.toLowerCase() === value.toLowerCase());

/** The kinds that a rule beside `others` can have. Ads traffic is only kept, never offered. */
export function getRuleKindOptions(others: CampaignRule[], current?: CampaignRuleType) {
  const hasUrlRules = others.some(isUrlRule);
  // A greeting stores one activity, so a second rule would be lost.
  const hasActivity = others.some(({ type }) => type === "exit-intent");
  // The current kind always stays in the list, or its picker would have nothing to select. Page
  // URL is left out once another URL rule exists, whereas `exit-intent` stays visible but
  // disabled.
  return Object.values(CampaignRuleType)
    .filter((type) => type === current || (type !== "ads-traffic" && !(type === "current-page-url" && hasUrlRules)))
    .map((type) => ({
      key: type,
      name: CAMPAIGN_RULE_LABELS[type],
      icon: RULE_ICONS[type],
      disabled: type === "exit-intent" && hasActivity,
    }));
}

/**
 * A function and not a constant, because each entry needs an id of its own: the list uses it as
 * the React key.
 */
export const createUrlEntry = (): UrlEntry => ({ id: newRuleId(), url: "", operator: "contains" });

/**
 * Text values start as "" and lists start with one blank entry, so the editor has a field to fill
 * in right away. The numbers are starting values that the user can change.
 */
function getDefaultFields(type: CampaignRuleType): Omit<CampaignRule, "id" | "type"> {
  switch (type) {
    case "browsing-time":
      return { value: 30 };
    case "visited-pages-number":
      return { value: 3 };
    case "exit-intent":
      return { value: true };
    case "location":
      return { value: "" };
    case "ads-traffic":
      return { variableName: ALL_ADS_PLATFORMS };
    case "custom-variable":
      return { variableName: "", operator: "equal", value: "" };
    case "intent-custom-variable":
      return { variableName: INTENT_VARIABLE, operator: "equal", value: "" };
    case "visited-pages-order":
      return { urlsFunnel: [createUrlEntry()] };
    case "url-match-page-view-number":
      return { value: 2, operator: "greater-or-equal", urls: [createUrlEntry()] };
    // The remaining kinds match a single URL and start with "contains", the same operator that a
    // new URL entry gets.
    default:
      return { operator: "contains", value: "" };
  }
}

/**
 * The type of the defaults leaves out `id` and `type`, so the spread can't replace the two set
 * before it.
 */
export const defaultRuleFor = (type: CampaignRuleType): CampaignRule => ({
  id: newRuleId(),
  type,
  ...getDefaultFields(type),
});
