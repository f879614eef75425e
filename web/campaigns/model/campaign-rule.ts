export const CampaignRuleType = {
  BrowsingTime: "browsing-time",
  VisitedPagesNumber: "visited-pages-number",
  CurrentPageUrl: "current-page-url",
  VisitedPage: "visited-page",
  ReferrerUrl: "referrer-url",
  Location: "location",
  VisitedPagesOrder: "visited-pages-order",
  CustomVariable: "custom-variable",
  Intent: "intent-custom-variable",
  AdsTraffic: "ads-traffic",
  UrlMatchPageViewNumber: "url-match-page-view-number",
  ExitIntent: "exit-intent",
} as const;
export type CampaignRuleType = (typeof CampaignRuleType)[keyof typeof CampaignRuleType];

export const CAMPAIGN_RULE_LABELS: Record<CampaignRuleType, string> = {
  "browsing-time": "Customer's browsing time",
  "visited-pages-number": "Number of viewed pages",
  "current-page-url": "Current page URL",
  "visited-page": "Any page from session",
  "referrer-url": "Referring website address",
  location: "Customer's location",
  "visited-pages-order": "Pages visited in exact order",
  "custom-variable": "Custom variable",
  "intent-custom-variable": "Visitor Intent",
  "ads-traffic": "Ads traffic",
  "url-match-page-view-number": "Page views on specific URLs",
  "exit-intent": "Customer's activity",
};

export type UrlOperator = "equal" | "not-equal" | "contains" | "doesnt-contain";
export type CampaignRuleOperator = UrlOperator | "lower-than" | "lower-or-equal" | "greater-than" | "greater-or-equal";

export const AdsPlatform = {
  facebook: "Facebook",
  microsoft: "Microsoft",
  google: "Google",
  twitter: "Twitter",
  yahoo: "Yahoo",
} as const;

/** The `variableName` of an ads rule that matches every platform. */
export const ALL_ADS_PLATFORMS = "all";

/** The session variable in which the widget keeps the visitor's intent. */
export const INTENT_VARIABLE = "__intent";

export interface UrlEntry {
  id: string;
  url: string;
  operator: UrlOperator;
}

/** A targeting rule. Its `type` decides which of the other fields are used. */
export interface CampaignRule {
  /** Only known to the page. */
  id: string;
  type: CampaignRuleType;
  value?: string | number | boolean;
  operator?: CampaignRuleOperator;
  variableName?: string;
  urlsFunnel?: UrlEntry[];
  urls?: UrlEntry[];
  /** The rule's position in the conditions editor. */
  addedAt?: number;
}

export const newRuleId = (): string => `${Date.now()}.${Math.round(Math.random() * 1e11)}`;

export const isUrlRule = ({ type }: Pick<CampaignRule, "type">): boolean => type === CampaignRuleType.CurrentPageUrl;
