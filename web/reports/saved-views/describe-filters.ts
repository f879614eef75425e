/*
 * Puts a report's filters into words for display. Small helpers turn one kind of value each into
 * text, such as names found by id, labels found by key or a date range, and `describe` wraps the
 * text in a label, an icon and a list. `describeFilters` goes through the filters in display
 * order, lets unset ones come out with an empty list and drops those at the end. Ids and keys
 * without a known name are shown as they are.
 */
import { capitalize, lowerCase } from "es-toolkit";
import { NOT_DETECTED } from "@/conversation/ticket-labels/ticket-options";
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { KeywordFilter } from "@/design-system/keyword-filter/KeywordFilter";
import { LIST_OPERATOR_LABELS } from "@/design-system/multi-select-filter/list-filter-value";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { getRegionName } from "@/foundation/regions/regions";
import type { IconComponent } from "@/icons/icon-component";
import { Calendar } from "@/icons/lib/Calendar";
import { Chart } from "@/icons/lib/Chart";
import { Click } from "@/icons/lib/Click";
import { Filter } from "@/icons/lib/Filter";
import { GreetingQuickReply } from "@/icons/lib/GreetingQuickReply";
import { ticketPriorityLabels, ticketSourceLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { ReportDirectory } from "../directories/report-directory";
import { AiAgentFilter } from "../filters/definitions/AiAgentFilter";
import { CountryFilter } from "../filters/definitions/CountryFilter";
import {
  AssignmentFilter,
  AutomationLevelFilter,
  AvailabilityFilter,
  SaleTimingFilter,
} from "../filters/definitions/choice-filters";
import { TagFilter } from "../filters/definitions/TagFilter";
import { getTagKeyLabel, getTagKeys, getTagOperator } from "../filters/definitions/tag-selection";
import { LanguageFilter, PriorityFilter, SourceFilter } from "../filters/definitions/ticket-report-filters";
import type { ReportFiltersPatch } from "../filters/report-filters.types";
import { formatDateRangeLabel } from "../report-dates";

interface FilterDescription {
  label: string;
  icon: IconComponent;
  /**
   * Empty for a filter that isn't set; such descriptions are removed before `describeFilters`
   * returns.
   */
  values: string[];
}

const GROUPING_LABELS = { agents: "Teammate", teams: "Team", agent_type: "Agent type" };

/** "after_chat" reads "After chat". */
const toWords = (value: string) => capitalize(lowerCase(value));

/**
 * Accepts one text, a list or nothing: "Team" becomes ["Team"], ["a", "b"] stays as it is and
 * undefined becomes []. A suffix is added to the label after a space, so "Country" with "is not"
 * reads "Country is not".
 */
const describe = (
  { label, icon }: Omit<FilterDescription, "values">,
  values: string | string[] | undefined,
  suffix?: string,
): FilterDescription => ({ label: suffix ? `${label} ${suffix}` : label, icon, values: [values ?? []].flat() });

/**
 * Filter ids are text while the directory may hold numbers, so both are compared as strings: "7"
 * finds the entry with id 7. An id that isn't found, or a list that is undefined, leaves the id
 * itself as the name. Undefined ids stay undefined, which counts as not set.
 */
const toNames = (ids: string[] | undefined, known: readonly { id: number | string; name: string }[] = []) =>
  ids?.map((id) => known.find((one) => String(one.id) === id)?.name ?? id);

/**
 * A key without a label becomes its own text, so an unlabelled 9 is shown as "9".
 */
const toLabels = (keys: (number | string)[] | undefined, labels: Record<number | string, string>) =>
  keys?.map((key) => labels[key] ?? String(key));

/**
 * Undefined unless both ends are set, which leaves the range out of the descriptions.
 */
const toDates = (from?: Temporal.PlainDate, to?: Temporal.PlainDate) =>
  from && to && formatDateRangeLabel(from, to, { alwaysDisplayYear: true });

/** The filters that are set, in words. `languageNames` has the help desk's names by code. */
export function describeFilters(
  filters: ReportFiltersPatch,
  directory: ReportDirectory,
  languageNames?: Record<string, string>,
): FilterDescription[] {
  const { from, to, agent, team, tag, country, greeting, groupBy } = filters;
  // `tags` needs a default because it is spread below; `toNames` copes with the other lists being
  // undefined.
  const { teammates, teams, tags = [], bots } = directory;
  // Brings the value into a list first, so one choice, several choices and none take the same
  // path.
  const words = (values: string | string[] | undefined) => [values ?? []].flat().map(toWords);
  // Only "exclude" adds words to the label; any other mode, or none, leaves it bare.
  const negation = (mode: string | undefined) => (mode === "exclude" ? "is not" : undefined);
  const tagOperator = getTagOperator(tag?.value);
  // A count of 0 is treated like no filter, because the check below turns it into undefined.
  const campaigns = greeting?.value?.ids.length;
  // Two fixed choices are added after the real tags, with names made from their ids: "not_tagged"
  // reads "Not tagged". A directory tag with the same id would win, as the first match is used.
  const ticketTags = [...tags, ...["tagged", "not_tagged"].map((id) => ({ id, name: toWords(id) }))];
  return [
    describe({ label: "Date", icon: Calendar }, toDates(from?.value, to?.value)),
    describe({ label: "Compared to", icon: Calendar }, toDates(from?.compareValue, to?.compareValue)),
    describe({ label: "Distribution", icon: Chart }, words(filters.distribution)),
    describe(TeammateFilter, toNames(agent?.value, teammates)),
    describe(TeammateFilter, toNames(agent?.compareValue, teammates), "compared to"),
    describe(GroupFilter, toNames(team?.value, teams)),
    describe(GroupFilter, toNames(team?.compareValue, teams), "compared to"),
    describe(AiAgentFilter, toNames(filters.aiAgent?.value, bots)),
    describe(TagFilter, getTagKeys(tag?.value).map(getTagKeyLabel), tagOperator && LIST_OPERATOR_LABELS[tagOperator]),
    describe(TagFilter, toNames(filters.ticketTag?.value, ticketTags)),
    describe(CountryFilter, country?.value?.codes.map(getRegionName), negation(country?.value?.mode)),
    describe(KeywordFilter, filters.keyword?.value),
    describe(AssignmentFilter, words(filters.assignment?.value)),
    describe(AvailabilityFilter, words(filters.availability?.value)),
    describe(AutomationLevelFilter, words(filters.automationLevel?.value)),
    describe(SaleTimingFilter, words(filters.saleTiming?.value)),
    describe({ label: "Form", icon: Filter }, words(filters.formType?.value)),
    describe({ label: "Group by", icon: Chart }, groupBy?.value && GROUPING_LABELS[groupBy.value]),
    describe(
      { label: "Campaign", icon: GreetingQuickReply },
      campaigns ? `${campaigns} selected` : undefined,
      negation(greeting?.value?.mode),
    ),
    describe({ label: "Interaction", icon: Click }, words(filters.interactionType?.value)),
    describe(PriorityFilter, toLabels(filters.priority?.value, ticketPriorityLabels)),
    describe(SourceFilter, toLabels(filters.source?.value, ticketSourceLabels)),
    describe(
      LanguageFilter,
      toLabels(filters.language?.value, { ...languageNames, [NOT_DETECTED.key]: NOT_DETECTED.name }),
    ),
  ].filter(({ values }) => values.length > 0);
}
