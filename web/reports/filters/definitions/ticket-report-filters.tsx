/*
 * Supplies the filters for ticket reports; those defined here are chips around ListChip. Their
 * options come from constants, the report directory, the license or the application settings, and
 * until such a source has loaded they are undefined and ListChip shows a skeleton. The keys that
 * the user applies become the filter's value, while an empty selection becomes undefined and
 * clears the filter.
 */
import { useMemo } from "react";
import { TicketPriorityLabel } from "@/conversation/ticket-labels/TicketPriorityLabel";
import { ticketPriorityIcons } from "@/conversation/ticket-labels/ticket-looks";
import { getDetectedLanguageOptions, getTagOptions } from "@/conversation/ticket-labels/ticket-options";
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import type { MultiSelectFilterOption } from "@/design-system/multi-select-filter/MultiSelectFilter";
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { Folder } from "@/icons/lib/Folder";
import { Language } from "@/icons/lib/Language";
import { Tag } from "@/icons/lib/Tag";
import { applicationSettingsQuery } from "@/services/fernholt/application-settings.get";
import { TicketPriority, TicketSource } from "@/services/fernholt/fernholt-api.types";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { ticketPriorityLabels, ticketSourceLabels } from "@/services/fernholt/tickets/ticket-labels";
import { useReportDirectory } from "../../directories/report-directory";
import type { AnyFilterDefinition } from "../bar/use-filter-chips";
import { ListChip } from "./ListChip";

/**
 * The highest number comes first, so 0 would stand above -10. The list works with string keys,
 * hence the conversion here and back again in the chip.
 */
const PRIORITY_OPTIONS = Object.values(TicketPriority)
  .toSorted((a, b) => b - a)
  .map(
    (priority): MultiSelectFilterOption => ({
      key: String(priority),
      name: ticketPriorityLabels[priority],
      triggerIcon: ticketPriorityIcons[priority].icon,
      customElement: { listItemBody: <TicketPriorityLabel priority={priority} withLabel /> },
    }),
  );

/**
 * The check is on the length of the list, so a lone priority 0 still counts as a filter: `["0"]`
 * becomes `[0]`.
 */
function PriorityChip({ value, onChange, ...chip }: ReportFilterProps<number[]>) {
  return (
    <ListChip
      chip={chip}
      options={PRIORITY_OPTIONS}
      selected={value.value?.map(String)}
      showSearch={false}
      onApply={({ items }) => onChange(items.length > 0 ? { ...value, value: items.map(Number) } : undefined)}
    />
  );
}

type KeysChipProps = ReportFilterProps<string[]>;

interface KeyListProps extends KeysChipProps {
  /** Undefined while they load. */
  options: MultiSelectFilterOption[] | undefined;
  exclusiveKeys?: string[];
}

/** A chip whose value is the keys of the chosen options. */
function KeyList({ value, onChange, options, exclusiveKeys, ...chip }: KeyListProps) {
  return (
    <ListChip
      {...{ chip, options, exclusiveKeys }}
      selected={value.value}
      onApply={({ items }) => onChange(items.length > 0 ? { value: items } : undefined)}
    />
  );
}

/**
 * These keys travel in the same list as the chosen tags, unlike in the chat tag filter, where
 * existence has a value shape of its own. Renaming one changes what the URL holds.
 */
const EXISTENCE_OPTIONS = [
  { key: "tagged", name: "Tagged" },
  { key: "not_tagged", name: "Not tagged", withDivider: true },
];

function TicketTagChip(props: KeysChipProps) {
  const { tags, teams } = useReportDirectory();
  // Waits for both tags and teams, so that the existence options don't appear alone.
  const options = useMemo(() => tags && teams && [...EXISTENCE_OPTIONS, ...getTagOptions(tags, teams)], [tags, teams]);
  return <KeyList {...props} options={options} exclusiveKeys={EXISTENCE_OPTIONS.map(({ key }) => key)} />;
}

function SourceChip(props: KeysChipProps) {
  const available = useLicense()?.availableSources;
  // A source that a link brings along stays listed, so that it can be taken out.
  const chosen = props.value.value;
  // Follows the order of `TicketSource`, not of the license. Once a source that the license lacks
  // is taken out and applied, `chosen` changes and the list drops it.
  const options = useMemo(
    () =>
      available &&
      Object.values(TicketSource)
        .filter((source) => available.includes(source) || chosen?.includes(source))
        .map((source) => ({ key: source, name: ticketSourceLabels[source] })),
    [available, chosen],
  );
  return <KeyList {...props} options={options} />;
}

function LanguageChip(props: KeysChipProps) {
  const names = applicationSettingsQuery.useQuery().data?.detectedLanguages;
  const options = useMemo(() => {
    if (!names) return undefined;
    // Sorts by display name rather than code. The sort in place touches only the new array from
    // `Object.entries`, not the query's data.
    const byName = Object.entries(names).sort(([, a], [, b]) => a.localeCompare(b));
    return getDetectedLanguageOptions(
      names,
      byName.map(([code]) => code),
    );
  }, [names]);
  return <KeyList {...props} options={options} />;
}

export const PriorityFilter: ReportFilterDefinition<number[]> = {
  key: "priority",
  label: "Priority",
  icon: ArrowUpward,
  component: PriorityChip,
};

/**
 * Its own key gives the parameter `ticket_tag`, apart from the `tag` of chat reports, whose value
 * has another shape.
 */
const TicketTagFilter: ReportFilterDefinition<string[]> = {
  key: "ticketTag",
  label: "Tag",
  icon: Tag,
  component: TicketTagChip,
};

export const SourceFilter: ReportFilterDefinition<string[]> = {
  key: "source",
  label: "Source",
  icon: Folder,
  component: SourceChip,
};

export const LanguageFilter: ReportFilterDefinition<string[]> = {
  key: "language",
  label: "Language",
  icon: Language,
  component: LanguageChip,
};

/** Every filter that tickets have, in menu order. */
export const TICKET_REPORT_FILTERS: AnyFilterDefinition[] = [
  TeammateFilter,
  PriorityFilter,
  TicketTagFilter,
  GroupFilter,
  SourceFilter,
  LanguageFilter,
];
