/*
 * Translates single targeting rules between the service's form and the editor's.
 * `CampaignRuleMapping` holds, for each editor type, the stored type and a pair of functions for
 * the fields, while `readRule` and `writeRule` choose the entry and add what is common: id, type
 * and condition. Operators pass through lookup tables with a fallback, so an unknown one doesn't
 * fail. Reading can lose detail that the editor has no field for.
 */
import { invert } from "es-toolkit";
import type {
  GreetingRule,
  GreetingRuleOperator,
  GreetingRuleType,
  GreetingUrlOperator,
} from "@/services/configuration/greetings/greetings.types";
import type { GreetingRuleCondition } from "./campaign.types";
import {
  ALL_ADS_PLATFORMS,
  type CampaignRule,
  type CampaignRuleOperator,
  type CampaignRuleType,
  INTENT_VARIABLE,
  isUrlRule,
  newRuleId,
  type UrlEntry,
  type UrlOperator,
} from "./campaign-rule";

const STORED_URL_OPERATORS: Record<UrlOperator, GreetingUrlOperator> = {
  equal: "equals",
  "not-equal": "doesnt_equal",
  contains: "contains",
  "doesnt-contain": "doesnt_contain",
};

const STORED_OPERATORS: Record<CampaignRuleOperator, GreetingRuleOperator> = {
  ...STORED_URL_OPERATORS,
  "lower-than": "lower_than",
  "lower-or-equal": "lower_or_equal",
  "greater-than": "greater_than",
  "greater-or-equal": "greater_or_equal",
};

/**
 * An absent key becomes an empty string, which isn't in the tables, so it gets the fallback too.
 * `NoInfer` makes the table alone decide the type, and the fallback has to fit it.
 */
const lookUp =
  <Value>(table: Partial<Record<string, Value>>, fallback: NoInfer<Value>) =>
  (key = ""): Value =>
    table[key] ?? fallback;

/**
 * Inverting works because no two editor operators share a stored one. If two did, one of them
 * could no longer be read back.
 */
const readUrlOperator = lookUp<UrlOperator>(invert(STORED_URL_OPERATORS), "equal");
const readOperator = lookUp<CampaignRuleOperator>(invert(STORED_OPERATORS), "equal");
const writeUrlOperator = lookUp(STORED_URL_OPERATORS, "equals");
const writeOperator = lookUp(STORED_OPERATORS, "equals");

/**
 * Stored URLs carry no id, so each read gives the entries new ones. `writeUrls` drops them again.
 */
const readUrls = ({ urls = [] }: GreetingRule): UrlEntry[] =>
  urls.map(({ url, operator }) => ({ id: newRuleId(), url, operator: readUrlOperator(operator) }));

const writeUrls = (entries: UrlEntry[] = []) =>
  entries.map(({ url, operator }) => ({ url, operator: writeUrlOperator(operator) }));

const toText = (value: CampaignRule["value"]) => String(value ?? "");

interface Mapping {
  storedType: GreetingRuleType;
  /** Returns nothing for a stored rule that is incomplete. */
  read: (stored: GreetingRule) => Omit<CampaignRule, "id" | "type"> | undefined;
  write: (rule: CampaignRule) => Omit<GreetingRule, "type" | "condition">;
}

/**
 * For rules that the editor knows only as "at least". The stored operator isn't read, and writing
 * puts `greater_or_equal`, so `lower_than` 60 comes back as at least 60.
 */
const minimum = (storedType: GreetingRuleType): Mapping => ({
  storedType,
  // A missing or empty value counts as 0.
  read: ({ value }) => ({ value: Number(value || 0) }),
  write: ({ value }) => ({ value: toText(value), operator: "greater_or_equal" }),
});

const url = (storedType: GreetingRuleType): Mapping => ({
  storedType,
  read: ({ value = "", operator }) => ({ value, operator: readUrlOperator(operator) }),
  write: ({ value, operator }) => ({ value: toText(value), operator: writeUrlOperator(operator) }),
});

/**
 * The value is written twice, as the rule's `value` and under the variable's name in
 * `session_field`.
 */
const writeVariable = (name: string, { value, operator }: CampaignRule) => ({
  value: toText(value),
  operator: writeOperator(operator),
  session_field: { [name]: toText(value) },
});

/** Exit intent is stored as a property of the greeting, not as a rule. */
type StoredRuleType = Exclude<CampaignRuleType, "exit-intent">;

/**
 * The order of the entries matters where two share a stored type, since `readRule` takes the first
 * match.
 */
const CampaignRuleMapping: Record<StoredRuleType, Mapping> = {
  "browsing-time": minimum("visit_time_site"),
  "visited-pages-number": minimum("pages_view_number"),
  "current-page-url": url("url_current"),
  "visited-page": url("url_visited"),
  "referrer-url": url("url_referrer"),
  location: {
    storedType: "geolocation",
    read: ({ value = "" }) => ({ value }),
    write: ({ value }) => ({ value: toText(value), operator: "equals" }),
  },
  "visited-pages-order": {
    storedType: "url_funnel",
    read: (stored) => ({ urlsFunnel: readUrls(stored) }),
    write: ({ urlsFunnel }) => ({ value: "", operator: "equals", urls: writeUrls(urlsFunnel) }),
  },
  "custom-variable": {
    storedType: "custom_variable",
    read({ session_field = {}, operator }) {
      // The editor holds one variable per rule, so only the first entry counts: `{ orders: "5" }`
      // gives the name "orders" and the value "5". An absent or empty object gives neither.
      const [variableName, value] = Object.entries(session_field)[0] ?? [];
      // Without a value the rule is incomplete and isn't shown.
      return value ? { variableName, value, operator: readOperator(operator) } : undefined;
    },
    write: (rule) => writeVariable(rule.variableName ?? "", rule),
  },
  "intent-custom-variable": {
    storedType: "custom_variable",
    read: ({ variable_name, variable_value = "", operator }) => ({
      variableName: variable_name,
      value: variable_value,
      operator: readOperator(operator),
    }),
    // The name is fixed, whatever `variableName` the rule carries.
    write: (rule) => writeVariable(INTENT_VARIABLE, rule),
  },
  "ads-traffic": {
    storedType: "ads_traffic",
    // No stored platform means all of them. Writing reverses this by leaving `variable_name` out,
    // so "all" is never sent.
    read: ({ variable_name }) => ({ variableName: variable_name || ALL_ADS_PLATFORMS }),
    write: ({ variableName }) => ({
      value: "",
      operator: "equals",
      ...(variableName && variableName !== ALL_ADS_PLATFORMS && { variable_name: variableName }),
    }),
  },
  "url-match-page-view-number": {
    storedType: "url_match_page_view_number",
    // A missing operator means "greater-or-equal" here, so it must be caught before `readOperator`
    // would turn it into "equal".
    read: (stored) => ({
      value: Number(stored.value || 0),
      operator: stored.operator ? readOperator(stored.operator) : "greater-or-equal",
      urls: readUrls(stored),
    }),
    write: ({ value, operator, urls }) => ({
      value: toText(value),
      operator: writeOperator(operator),
      urls: writeUrls(urls),
    }),
  },
};

const RULE_TYPES = Object.keys(CampaignRuleMapping) as StoredRuleType[];

/** Returns nothing for a rule that the editor can't show. */
export function readRule(stored: GreetingRule): CampaignRule | undefined {
  // Intent rules share `custom_variable` with ordinary variables, and a search by stored type
  // would find "custom-variable" first, so the name is checked beforehand.
  const isIntent = stored.type === "custom_variable" && stored.variable_name === INTENT_VARIABLE;
  const type = isIntent
    ? "intent-custom-variable"
    : RULE_TYPES.find((type) => CampaignRuleMapping[type].storedType === stored.type);
  // The editor's rule takes over the stored id, so a rule without one can't be shown, just like
  // one of an unknown type.
  if (!stored.id || !type) return undefined;
  const fields = CampaignRuleMapping[type].read(stored);
  return fields && { id: String(stored.id), type, ...fields };
}

/** Returns nothing for the exit-intent rule. */
export function writeRule(rule: CampaignRule, logic: GreetingRuleCondition): GreetingRule | undefined {
  // Exit intent has no entry in the mapping, so it has to leave before the lookup below.
  // `writeExitIntent` stores it as a property instead.
  if (rule.type === "exit-intent") return undefined;
  const { storedType, write } = CampaignRuleMapping[rule.type];
  // A visitor is on one page at a time, so page URLs are always alternatives.
  return { type: storedType, condition: isUrlRule(rule) ? "or" : logic, ...write(rule) };
}
