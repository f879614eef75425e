/*
 * Provides the multi-select editors for filters whose values are picked from a list: activities,
 * countries, teammates, teams and visited websites. The exported component looks up the editor for
 * a filter type and passes the remaining props on. Each editor adds its own choices and the shared
 * list operators, while the value and the callbacks stay with the caller.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { uniq } from "es-toolkit";
import type { ComponentProps, ComponentType } from "react";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { extractHostname } from "@/foundation/validation/links";
import { getCountryOptions, useTeammateOptions, useTeamOptions } from "@/inbox/chats/archive/chips/filter-options";
import type { CustomerWebsite } from "@/services/agent-chat/customers/customers";
import { customersKeys, PUSH_FED } from "@/services/agent-chat/customers/customers.keys";
import { LIST_OPERATORS } from "../../filters/filter-value";
import { ACTIVITY_LABELS } from "../live/get-traffic-activity";
import { TrafficFilterType } from "./traffic-filter";

/**
 * Leaves out the two props that the editors fill in themselves, so a caller can't pass them.
 */
type EditorProps = Omit<ComponentProps<typeof MultiSelectFilter>, "listItems" | "operators">;

/**
 * The choices follow the order of the entries in `ACTIVITY_LABELS`.
 */
const ACTIVITIES = Object.entries(ACTIVITY_LABELS).map(([key, name]) => ({ key, name }));

function ActivityEditor(props: EditorProps) {
  return <MultiSelectFilter {...props} operators={LIST_OPERATORS} listItems={ACTIVITIES} showSearch={false} />;
}

function CountryEditor(props: EditorProps) {
  return <MultiSelectFilter {...props} operators={LIST_OPERATORS} listItems={getCountryOptions().options} />;
}

function TeammateEditor(props: EditorProps) {
  return <MultiSelectFilter {...props} operators={LIST_OPERATORS} listItems={useTeammateOptions().options} />;
}

function TeamsEditor(props: EditorProps) {
  return <MultiSelectFilter {...props} operators={LIST_OPERATORS} listItems={useTeamOptions().options} />;
}

/**
 * Pages on one host collapse into a single choice: two paths on shop.example give one
 * "shop.example". A page without a hostname adds nothing. Being defined outside the component, the
 * function keeps its identity, so the query needn't select again on each render.
 */
const toHostnames = (websites: CustomerWebsite[]) =>
  uniq(websites.flatMap(({ visitedPage }) => extractHostname(visitedPage) ?? []));

function WebsiteEditor(props: EditorProps) {
  const queryKey = customersKeys.customersWebsites;
  // `skipToken` means that this query never fetches. It only observes what is put into the cache
  // under this key, and until then the list of websites is empty.
  const { data = [] } = useQuery({ ...PUSH_FED, queryKey, queryFn: skipToken, select: toHostnames });
  // A chosen website stays on offer after its last visitor has left, so that it can be deselected.
  const websites = uniq([...data, ...props.initialValue.items]).sort();
  // The hostname is both key and name, so a stored choice matches its list item even when it comes
  // only from `initialValue`.
  const items = websites.map((name) => ({ key: name, name }));
  return <MultiSelectFilter {...props} operators={LIST_OPERATORS} listItems={items} />;
}

/** A component for each type, so that a chip loads only its own options. */
const EDITORS: Partial<Record<TrafficFilterType, ComponentType<EditorProps>>> = {
  [TrafficFilterType.Activity]: ActivityEditor,
  [TrafficFilterType.Country]: CountryEditor,
  [TrafficFilterType.Teammate]: TeammateEditor,
  [TrafficFilterType.Teams]: TeamsEditor,
  [TrafficFilterType.Website]: WebsiteEditor,
};

export function PickerFilterEditor({ filterType, ...props }: EditorProps & { filterType: TrafficFilterType }) {
  // A type without an entry gives `undefined`, and then nothing is rendered.
  const Editor = EDITORS[filterType];
  return Editor && <Editor {...props} />;
}
