/*
 * Defines the kinds of condition that a website rule can have, and turns stored conditions into
 * editor blocks, summaries and a form fit for saving. Validation runs from block to value:
 * isBlockValid asks getTextMatchError about each text, which is judged without its scheme, just as
 * URLs are stored.
 */
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import { isValidDomainName } from "@/foundation/validation/email";
import type {
  AutoAccessConditions,
  CountryValue,
  TextMatchValue,
} from "@/services/configuration/auto-access/auto-access.types";
import { ChatRoutingStrings } from "../chat-routing-strings";

const strings = ChatRoutingStrings.editor.conditions;

/** In the order in which a loaded rule shows them. */
export const CONDITION_KINDS = ["url", "domain", "geolocation"] as const;
export type ConditionKind = (typeof CONDITION_KINDS)[number];
export type TextMatchKind = Exclude<ConditionKind, "geolocation">;

export type ConditionBlockData =
  | { type: TextMatchKind; data: { values: TextMatchValue[] } }
  | { type: "geolocation"; data: { values: CountryValue[] } };

export const MAX_CONDITION_VALUES = 20;

export const defaultConditionData = (kind: ConditionKind): ConditionBlockData["data"] =>
  kind === "geolocation" ? { values: [{}] } : { values: [{ value: "", exact_match: false }] };

/** A kind that was stored without values gets one empty row. */
export const toConditionBlocks = (conditions: AutoAccessConditions, order: readonly ConditionKind[]) =>
  order.flatMap((type) => {
    // A kind that is absent gives no block, and a kind missing from the given order is left out
    // even if it has values.
    const data = conditions[type];
    return data ? ({ type, data: data.values?.length ? data : defaultConditionData(type) } as ConditionBlockData) : [];
  });

/**
 * The scheme name is optional but the slashes aren't: "//shop.example" becomes "shop.example",
 * while "mailto:x" stays as it is.
 */
export const stripUrlScheme = (text: string): string => text.trim().replace(/^(\w+:)?\/\//, "");

/** A page is the same page under every scheme, so URLs are stored without one. */
export function normalizeConditions(conditions: AutoAccessConditions): AutoAccessConditions {
  const values = conditions.url?.values.map((entry) => ({ ...entry, value: stripUrlScheme(entry.value) }));
  return values ? { ...conditions, url: { values } } : conditions;
}

/**
 * The code wins over a stored name; with neither, the result is empty text, which the tags filter
 * out.
 */
export const resolveCountryName = ({ country_code, country }: CountryValue): string =>
  country_code ? getRegionNameOrCode(country_code) : (country ?? "");

const getOperatorLabel = (isExact: boolean): string =>
  isExact ? strings.operators.is_exactly : strings.operators.contains;

/** The texts of a URL or domain condition by their operator's label, for summaries. */
export const groupByOperator = (values: TextMatchValue[]) =>
  [true, false]
    .map((isExact) => ({
      operator: getOperatorLabel(isExact),
      texts: values
        .filter(({ exact_match, value }) => exact_match === isExact && value.trim())
        .map(({ value }) => value),
    }))
    .filter(({ texts }) => texts.length > 0);

export function getTextMatchError(kind: TextMatchKind, { value, exact_match }: TextMatchValue): string | undefined {
  const text = stripUrlScheme(value);
  if (!text) return strings.fieldRequired;
  if (/\s/.test(text)) return strings.noSpaces;
  // Drops the port and all that follows the host: "shop.example:8080/a?b" leaves "shop.example".
  const host = text.replace(/(:\d+)?([/?#].*)?$/, "");
  const hasHost = host === "localhost" || /^[\d.]+$/.test(host) || isValidDomainName(host);
  // A "contains" URL may be any fragment, such as "/pricing"; an exact one has to start with a
  // host.
  if (kind === "url") return exact_match && !hasHost ? strings.invalidUrl : undefined;
  // The pattern wants a character after the separator, so "shop.example/" passes and
  // "shop.example/cart" doesn't.
  return /[/?#]./.test(text) || (exact_match && !hasHost) ? strings.invalidDomain : undefined;
}

/**
 * A country needs its code here, even if a stored name is enough for the summary. A block with no
 * values passes.
 */
export const isBlockValid = ({ type, data }: ConditionBlockData): boolean =>
  type === "geolocation"
    ? data.values.every(({ country_code }) => country_code)
    : data.values.every((value) => !getTextMatchError(type, value));
