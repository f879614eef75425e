/*
 * Decides whether a visitor meets the targeting rules of a greeting. The rules are sorted into
 * groups, then matchesRule picks the visitor's value for the type of a rule and, in nearly all
 * cases, lets compare apply the operator. Nothing is stored, but rules about time read the clock,
 * so the same visitor can fail now and match a few seconds later.
 */
import { groupBy } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Greeting, GreetingRule, GreetingRuleOperator } from "@/services/configuration/greetings/greetings.types";

const COMPARISONS: Record<GreetingRuleOperator, (actual: string, wanted: string) => boolean> = {
  equals: (actual, wanted) => actual === wanted,
  doesnt_equal: (actual, wanted) => actual !== wanted,
  contains: (actual, wanted) => actual.includes(wanted),
  doesnt_contain: (actual, wanted) => !actual.includes(wanted),
  // Values arrive as text. One that doesn't begin with a number becomes NaN, for which none of the
  // four numeric comparisons holds.
  lower_than: (actual, wanted) => Number.parseFloat(actual) < Number(wanted),
  lower_or_equal: (actual, wanted) => Number.parseFloat(actual) <= Number(wanted),
  greater_than: (actual, wanted) => Number.parseFloat(actual) > Number(wanted),
  greater_or_equal: (actual, wanted) => Number.parseFloat(actual) >= Number(wanted),
};

/**
 * Both sides are put in lower case, so a rule for "spain" fits "Spain".
 */
const compare = (actual: string | number | undefined, operator: GreetingRuleOperator, wanted: string) =>
  COMPARISONS[operator](String(actual ?? "").toLowerCase(), wanted.toLowerCase());

const isNegative = ({ operator }: GreetingRule) => operator.startsWith("doesnt");

const secondsSince = (time = "") => Math.floor((Date.now() - Date.parse(time)) / 1000);

const readParameter = (url: string | undefined, name: string) =>
  new URLSearchParams(url?.split("?")[1]).get(name) ?? undefined;

function matchesRule(rule: GreetingRule, { visit = {}, statistics, session_fields = [] }: Customer): boolean {
  const pages = visit.last_pages ?? [];
  const urls = pages.map(({ url }) => url);
  const listed = rule.urls ?? [];
  const is = (actual: string | number | undefined) => compare(actual, rule.operator, rule.value);
  switch (rule.type) {
    case "visit_time_page":
      return is(secondsSince(pages.at(-1)?.opened_at));
    case "visit_time_site":
      return is(secondsSince(visit.started_at));
    case "visits_number":
      return is(statistics?.visits_count ?? 1);
    case "pages_view_number":
      return is(pages.length);
    case "is_mobile":
      return is(/mobile/i.test(visit.user_agent ?? "") ? 1 : 0);
    case "url_current":
      return is(urls.at(-1));
    case "url_visited":
      // A negative rule must hold for every page. With some, a visitor of /plants and /cart would
      // pass doesnt_contain "/plants" because of the cart.
      return isNegative(rule) ? urls.every(is) : urls.some(is);
    case "url_referrer":
      return is(visit.referrer);
    case "search_keyword":
      return is(readParameter(visit.referrer, "q"));
    case "geolocation":
      return [visit.geolocation?.country, visit.geolocation?.country_code, visit.geolocation?.city].some(is);
    case "custom_variable":
      return is(session_fields.map((field) => field[rule.variable_name ?? ""]).find(Boolean));
    case "ads_traffic": {
      const source = readParameter(urls[0], "utm_source");
      // Without a variable_name the source is compared with itself, so any source counts. With
      // "yahoo", a visit from google fails.
      return readParameter(urls[0], "utm_medium") === "cpc" && (rule.variable_name ?? source) === source;
    }
    case "url_funnel": {
      // After /, /plants and /cart, a funnel of two steps is compared with /plants and /cart, in
      // that order.
      const lastUrls = urls.slice(-listed.length);
      const follows = listed.every(({ url, operator }, step) => compare(lastUrls[step], operator, url));
      // With fewer pages than steps, compare would get undefined for the rest, and a negative
      // operator could hold for a page that wasn't visited.
      return urls.length >= listed.length && follows;
    }
    case "url_match_page_view_number":
      // Counts page views, so a page opened twice counts twice, but one that fits several of the
      // listed URLs counts once.
      return is(urls.filter((page) => listed.some(({ url, operator }) => compare(page, operator, url))).length);
  }
}

/**
 * Whether a greeting's targeting fits a visitor now. Every `and` rule must hold, and one of the `or` rules. Page URLs
 * are a group of their own: the page must be one of those named, and none of those excluded.
 */
export function matchesGreeting({ rules, properties }: Greeting, visitor: Customer, isLeaving: boolean): boolean {
  // A greeting with "1" waits until the visitor is leaving. One without the property can match at
  // either time.
  if (properties.is_exit_intent === (isLeaving ? "" : "1")) return false;
  const holds = (rule: GreetingRule) => matchesRule(rule, visitor);
  const {
    all = [],
    pages = [],
    any = [],
  } = groupBy(rules, (rule) => {
    // The rule's own condition is ignored here. On /cart, excluding /plants holds and excluding
    // /cart doesn't; joined by "or" they would match, but both must hold.
    if (rule.type === "url_current") return isNegative(rule) ? "all" : "pages";
    return rule.condition === "and" ? "all" : "any";
  });
  // An empty group sets no condition, whereas some alone would be false for it.
  return all.every(holds) && [pages, any].every((group) => group.length === 0 || group.some(holds));
}
