/*
 * Writes the tiles of the filters bar to URL parameters and reads them back. A key consists of the
 * filter type and, for most types, an operator, as in "total-visits__is-between=1-5"; customer
 * fields put the property id and value kind in between. Each category has a pair of functions in
 * trafficFilterSerializers, and the two exported entry points choose the pair and handle keys,
 * repeated parameters and the And/Or operator. Reading is strict about each parameter and returns
 * undefined for what it can't accept, so that a bad one is skipped. The order of parameters
 * matters for IP filters, whose agent address comes in a parameter of its own.
 */
import { NumberFilterOperator, type NumberFilterValue } from "@/design-system/number-filter/number-filter-value";
import { StringFilterOperator, type StringFilterValue } from "@/design-system/string-filter/StringFilter";
import { type FilterValue, LIST_OPERATORS } from "../../filters/filter-value";
import {
  createTile,
  FILTER_CATEGORIES,
  type FilterCategory,
  type FilterOf,
  FiltersOperator,
  getExcludedIp,
  IpOperator,
  isTrafficFilterEmpty,
  NUMBER_OPERATORS,
  type TrafficFilter,
  type TrafficFilterTile,
  TrafficFilterType,
} from "./traffic-filter";

const OPERATOR_KEY = "operator";
const KEY_SEPARATOR = "__";
const AGENT_IP = "agentIp";
const LIST_SEPARATOR = ",";
/** For customer fields, whose numbers may be negative and whose dates contain hyphens. */
const FIELD_RANGE_SEPARATOR = "~";
/** The value of a filter that has none, since an empty parameter is dropped from the URL. */
const TRUE = "true";

/**
 * "Came from" becomes "came-from". Underscores are replaced too, so a token can't contain the "__"
 * that separates the parts of a key.
 */
const toToken = (label: string) => label.toLowerCase().replace(/[ _]/g, "-");
/**
 * Looks for the label whose token is the given one instead of indexing an object, so a key such as
 * "constructor" finds nothing.
 */
const fromToken = <Label extends string>(labels: readonly Label[], token: string | undefined) =>
  labels.find((label) => toToken(label) === token);
const toFilterType = (token: string | undefined) => fromToken(Object.values(TrafficFilterType), token);

/** The last parts of a parameter's key, and its value. */
type Encoded = [keyParts: string[], value: string];

function serializeList({ operator, items }: { operator: string; items: string[] }): Encoded {
  // Items are encoded before joining so that a comma inside one survives: "a,b" becomes "a%2Cb",
  // and URLSearchParams later encodes the percent sign again, giving "a%252Cb" in the URL.
  return [[toToken(operator)], items.map(encodeURIComponent).join(LIST_SEPARATOR)];
}

function parseList(token: string | undefined, value: string) {
  const operator = fromToken(LIST_OPERATORS, token);
  try {
    // Splitting comes before decoding, or an encoded comma would cut an item in two. Empty pieces
    // are dropped because splitting "" still gives one empty string.
    return operator && { operator, items: value.split(LIST_SEPARATOR).map(decodeURIComponent).filter(Boolean) };
  } catch {
    // decodeURIComponent throws on a malformed sequence such as "%E0"; the parameter is then
    // refused without stopping the others.
    return undefined;
  }
}

function serializeString({ operator, stringValue }: StringFilterValue): Encoded {
  return [[toToken(operator)], operator === StringFilterOperator.HasAnyValue ? TRUE : stringValue];
}

function parseString(token: string | undefined, value: string): StringFilterValue | undefined {
  const operator = fromToken(Object.values(StringFilterOperator), token);
  // Drops the placeholder "true" that serializeString writes for this operator, so it doesn't
  // become the filter's text.
  return operator && { operator, stringValue: operator === StringFilterOperator.HasAnyValue ? "" : value };
}

function serializeNumber({ operator, numberValue, secondNumberValue }: NumberFilterValue, separator: string): Encoded {
  const isRange = operator === NumberFilterOperator.IsBetween && secondNumberValue !== undefined;
  return [[toToken(operator)], isRange ? `${numberValue}${separator}${secondNumberValue}` : String(numberValue)];
}

function toNumberValue(operator: NumberFilterOperator, texts: string[]): NumberFilterValue | undefined {
  // The trim test is needed because Number("") is 0, which would turn a missing number into a real
  // one. One bad text refuses the whole value.
  if (!texts.every((text) => text.trim() && Number.isFinite(Number(text)))) return undefined;
  const [numberValue, secondNumberValue] = texts.map(Number);
  return { operator, numberValue, ...(secondNumberValue !== undefined && { secondNumberValue }) };
}

function parseNumber(token: string | undefined, value: string): NumberFilterValue | undefined {
  const operator = fromToken(NUMBER_OPERATORS, token);
  // "1-5" gives both bounds and "2" only the lower one, which matchNumber treats as an open range.
  // A leading hyphen would leave an empty first text, which toNumberValue refuses.
  const texts = operator === NumberFilterOperator.IsBetween ? value.split("-", 2) : [value];
  return operator && toNumberValue(operator, texts);
}

export function parseCustomerFieldNumber(token: string | undefined, value: string): NumberFilterValue | undefined {
  const operator = fromToken(NUMBER_OPERATORS, token);
  const texts = value.split(FIELD_RANGE_SEPARATOR);
  // Unlike parseNumber, a range must have exactly two parts here: "-5~0" reads as -5 to 0, and "1"
  // alone is refused.
  const expected = operator === NumberFilterOperator.IsBetween ? 2 : 1;
  return operator && texts.length === expected ? toNumberValue(operator, texts) : undefined;
}

/**
 * Has three outcomes: true, false, or undefined for anything but "yes" and "no" after "is".
 * Testing only for truthiness would confuse the last two.
 */
const parseBoolean = (token: string | undefined, value: string) =>
  token === "is" && (value === "yes" || value === "no") ? value === "yes" : undefined;
const serializeBoolean = (value: boolean | undefined): Encoded => [["is"], value ? "yes" : "no"];

export function serializeCustomerFieldValue(value: FilterValue): Encoded {
  switch (value.kind) {
    case "list":
      return serializeList(value);
    case "string":
      return serializeString(value);
    case "number":
      return serializeNumber(value, FIELD_RANGE_SEPARATOR);
    case "bool":
      return serializeBoolean(value.selection);
    case "date":
      // Join writes an absent bound as empty text, so a range with only a start ends in "~".
      return [["is-between"], [value.from, value.to].join(FIELD_RANGE_SEPARATOR)];
  }
}

/**
 * Passes undefined through, so a refused value doesn't turn into an object with just a kind.
 */
const withKind = <const Kind, Value>(kind: Kind, value: Value | undefined) => value && { kind, ...value };

export function parseCustomerFieldValue(
  kind: string | undefined,
  token: string | undefined,
  value: string,
): FilterValue | undefined {
  if (kind === "list") return withKind(kind, parseList(token, value));
  if (kind === "string") return withKind(kind, parseString(token, value));
  if (kind === "number") return withKind(kind, parseCustomerFieldNumber(token, value));
  if (kind === "bool") return { kind, selection: parseBoolean(token, value) };
  // Empty text becomes undefined, meaning an open bound; "~" therefore gives a range without
  // bounds.
  const dates = value.split(FIELD_RANGE_SEPARATOR).map((text) => text.trim() || undefined);
  if (kind !== "date" || token !== "is-between" || dates.length !== 2) return undefined;
  // One unreadable date refuses the filter as a whole, as dropping only that bound would widen the
  // range.
  return dates.some((date) => date && Number.isNaN(Date.parse(date)))
    ? undefined
    : { kind, from: dates[0], to: dates[1] };
}

interface Serializer<Filter> {
  serialize: (filter: Filter) => Encoded;
  /** Receives the key's parts after the type. Returns undefined for a parameter that it doesn't accept. */
  deserialize: (keyParts: string[], value: string) => Omit<Filter, "filterType" | "category"> | undefined;
}

/**
 * The mapped type demands an entry for each category and gives each entry the filter shape of its
 * own category.
 */
export const trafficFilterSerializers: { [Category in FilterCategory]: Serializer<FilterOf<Category>> } = {
  picker: { serialize: serializeList, deserialize: ([token], value) => parseList(token, value) },
  string: { serialize: serializeString, deserialize: ([token], value) => parseString(token, value) },
  number: {
    serialize: (filter) => serializeNumber(filter, "-"),
    deserialize: ([token], value) => parseNumber(token, value),
  },
  ip: {
    // For "exclude my IP" this writes the agent's address, and serializeTrafficFilters adds it
    // once more under the agentIp key.
    serialize: (filter) => [[toToken(filter.operator)], getExcludedIp(filter)],
    deserialize([token], value) {
      const operator = fromToken(Object.values(IpOperator), token);
      // agentIp starts empty and is filled in by parseTrafficFiltersUrl when it reaches that
      // parameter.
      return operator && { operator, ipToExclude: value, agentIp: "" };
    },
  },
  boolean: {
    serialize: ({ operator }) => serializeBoolean(operator),
    // An unreadable value gives an undefined operator, which counts as empty and is removed at the
    // end of parsing.
    deserialize: ([token], value) => ({ operator: parseBoolean(token, value) }),
  },
  device: {
    serialize: ({ value = "" }) => [["is"], value],
    deserialize: ([token], value) =>
      token === "is" && (value === "desktop" || value === "mobile") ? { value } : undefined,
  },
  suggestedEmail: {
    serialize: () => [[], TRUE],
    deserialize: (keyParts, value) => (keyParts.length === 0 && value === TRUE ? {} : undefined),
  },
  customerField: {
    serialize({ propertyId, value }) {
      // The property id and kind go before the operator, as in "customer-field__plan__list__is".
      // The kind is needed to read the value back without the field's definition.
      const [keyParts, text] = serializeCustomerFieldValue(value);
      return [[propertyId, value.kind, ...keyParts], text];
    },
    deserialize([propertyId, kind, token], text) {
      const value = parseCustomerFieldValue(kind, token, text);
      return propertyId && value ? { propertyId, value } : undefined;
    },
  },
};

export function serializeTrafficFilters(tiles: TrafficFilterTile[], operator: FiltersOperator): URLSearchParams {
  const params = new URLSearchParams();
  for (const { value: filter } of tiles) {
    if (isTrafficFilterEmpty(filter)) continue;
    const { serialize } = trafficFilterSerializers[filter.category] as Serializer<TrafficFilter>;
    const toKey = (keyParts: string[]) => [toToken(filter.filterType), ...keyParts].join(KEY_SEPARATOR);
    const [keyParts, value] = serialize(filter);
    // Appending keeps two filters that have the same type and operator, such as two "at least"
    // conditions; set would leave only the last.
    params.append(toKey(keyParts), value);
    // Written after the filter's own parameter, because the parser gives the address only to IP
    // filters it has already read.
    if (filter.category === "ip" && filter.agentIp) params.set(toKey([AGENT_IP]), filter.agentIp);
  }
  // Left out when there are no filters, so that an empty bar adds nothing to the URL.
  if (params.size > 0) params.set(OPERATOR_KEY, operator);
  return params;
}

/**
 * Goes by the shape of the key, so a key with "__" counts even if it can't be parsed. The last
 * test is for types written without an operator, such as "suggested-email".
 */
export const isFilterParameter = (key: string): boolean =>
  key === OPERATOR_KEY || key.includes(KEY_SEPARATOR) || toFilterType(key) !== undefined;

/** A parameter that can't be read adds no filter, and doesn't affect the others. */
export function parseTrafficFiltersUrl(params: URLSearchParams) {
  const filters: TrafficFilter[] = [];
  // A repeated key appears several times in keys(), and getAll below returns all its values each
  // time, so without the Set its filters would be added more than once.
  for (const key of new Set(params.keys())) {
    const [typeToken, ...keyParts] = key.split(KEY_SEPARATOR);
    const filterType = toFilterType(typeToken);
    if (!filterType) continue;
    const category = FILTER_CATEGORIES[filterType];
    // A customer field has up to three parts after the type: property id, kind and operator. The
    // other types have at most one.
    if (keyParts.length > (category === "customerField" ? 3 : 1)) continue;
    if (category === "ip" && keyParts[0] === AGENT_IP) {
      for (const filter of filters) if (filter.category === "ip") filter.agentIp = params.get(key) ?? "";
      continue;
    }
    // A key without an operator, like "suggested-email", uses only its first value.
    for (const value of params.getAll(key).slice(0, keyParts.length === 0 ? 1 : undefined)) {
      const fields = trafficFilterSerializers[category].deserialize(keyParts, value);
      if (fields) filters.push({ filterType, category, ...fields } as TrafficFilter);
    }
  }
  // Empty filters are removed only now, because an IP filter may have been waiting for its agentIp
  // parameter. An operator other than "or", or none, means And.
  return {
    filters: filters.filter((filter) => !isTrafficFilterEmpty(filter)).map((filter) => createTile(filter)),
    operator: params.get(OPERATOR_KEY) === FiltersOperator.Or ? FiltersOperator.Or : FiltersOperator.And,
  };
}
