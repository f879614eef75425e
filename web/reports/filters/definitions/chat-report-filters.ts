/*
 * Gathers the filters that chat reports offer and derives shorter lists from them, so that a
 * report names only what it leaves out.
 */
import { ComparableGroupFilter } from "@/design-system/group-filter/GroupFilter";
import { KeywordFilter } from "@/design-system/keyword-filter/KeywordFilter";
import { ComparableTeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import type { AnyFilterDefinition } from "../bar/use-filter-chips";
import type { ReportFilterKey } from "../report-filters.types";
import { AiAgentFilter } from "./AiAgentFilter";
import { CountryFilter } from "./CountryFilter";
import { AssignmentFilter, AutomationLevelFilter, AvailabilityFilter } from "./choice-filters";
import { TagFilter } from "./TagFilter";

/** Every filter that chats have, in menu order. */
export const CHAT_REPORT_FILTERS: AnyFilterDefinition[] = [
  AutomationLevelFilter,
  ComparableTeammateFilter,
  AiAgentFilter,
  ComparableGroupFilter,
  TagFilter,
  AssignmentFilter,
  AvailabilityFilter,
  CountryFilter,
  KeywordFilter,
];

/**
 * Matches by key, keeps the order and returns a new array, so the shared list stays untouched.
 * Leaving out `"aiAgent"` and `"tag"` gives seven of the nine definitions.
 */
export const getChatFiltersExcept = (...keys: ReportFilterKey[]): AnyFilterDefinition[] =>
  CHAT_REPORT_FILTERS.filter(({ key }) => !keys.some((omitted) => omitted === key));
