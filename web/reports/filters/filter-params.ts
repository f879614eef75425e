import { omit, snakeCase } from "es-toolkit";
import type { SearchParamChanges } from "@/routing/search-params/use-search-params-writer";
import type { ReportFilterKey, ReportFiltersPatch, ReportFiltersState } from "./report-filters.types";
import {
  CompareSerializer,
  CountrySerializer,
  DateSerializer,
  IdListWithModeSerializer,
  ListSerializer,
  NumberListSerializer,
  oneOf,
  type Serializer,
  TagSerializer,
  TextSerializer,
  ValueSerializer,
} from "./serializers";

/** A filter's parameter is its key in snake case. */
const KINDS: { [Key in ReportFilterKey]-?: (name: string) => Serializer<NonNullable<ReportFiltersState[Key]>> } = {
  from: CompareSerializer(DateSerializer),
  to: CompareSerializer(DateSerializer),
  distribution: oneOf("daily", "hourly"),
  agent: CompareSerializer(ListSerializer),
  team: CompareSerializer(ListSerializer),
  aiAgent: ValueSerializer(ListSerializer),
  assignment: ValueSerializer(oneOf("assigned", "unassigned")),
  tag: ValueSerializer(TagSerializer),
  availability: ValueSerializer(oneOf("online", "offline")),
  country: ValueSerializer(CountrySerializer),
  keyword: ValueSerializer(TextSerializer),
  automationLevel: ValueSerializer(oneOf("automated", "assisted", "manual")),
  formType: ValueSerializer(TextSerializer),
  groupBy: ValueSerializer(oneOf("agents", "teams", "agent_type")),
  saleTiming: ValueSerializer(oneOf("during_chat", "after_chat")),
  greeting: ValueSerializer(IdListWithModeSerializer),
  interactionType: ValueSerializer(ListSerializer),
  funnelLogScale: ValueSerializer(TextSerializer),
  funnelNodes: ValueSerializer(ListSerializer),
  funnelPathFocus: ValueSerializer(TextSerializer),
  priority: ValueSerializer(NumberListSerializer),
  language: ValueSerializer(ListSerializer),
  source: ValueSerializer(ListSerializer),
  ticketTag: ValueSerializer(ListSerializer),
};

const SERIALIZERS = new Map<string, Serializer<unknown>>(
  Object.entries(KINDS).map(([key, create]) => [key, create(snakeCase(key))]),
);

/** Every search parameter that holds a filter. */
export const FILTER_PARAMS = [...SERIALIZERS.values()].flatMap(({ names }) => names);

/** The filters that the URL holds, without any defaults. */
export function readFilterParams(params: URLSearchParams): ReportFiltersPatch {
  const entries = [...SERIALIZERS].map(([key, serializer]) => [key, serializer.deserialize(params)]);
  const filters: ReportFiltersPatch = Object.fromEntries(entries.filter(([, value]) => value !== undefined));
  // Whoever is named is assigned.
  return filters.agent || filters.aiAgent ? omit(filters, ["assignment"]) : filters;
}

/** Replaces the parameters of the patch's keys, and leaves all others alone. */
export function writeFilterParams(params: URLSearchParams, patch: ReportFiltersPatch): URLSearchParams {
  for (const [key, value] of Object.entries(patch)) SERIALIZERS.get(key)?.serialize(params, value);
  return params;
}

/** The patch in the form that the search parameter writer takes. */
export function toParamChanges(changes: ReportFiltersPatch): SearchParamChanges {
  // An assignment that was left out beside a name must not come back when the name goes.
  const patch = "agent" in changes || "aiAgent" in changes ? { assignment: undefined, ...changes } : changes;
  const written = writeFilterParams(new URLSearchParams(), patch);
  const names = Object.keys(patch).flatMap((key) => SERIALIZERS.get(key)?.names ?? []);
  return Object.fromEntries(names.map((name) => [name, written.getAll(name)]));
}
