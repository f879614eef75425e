/*
 * Draws the row of filters above the usage report and turns each choice into a partial change for
 * the owner. The bar keeps no filter values itself: they come in through `filters` and go out
 * through `onChange`, and only the open state of the dropdowns lives here. Filters that take
 * several values go through `ListFilter`, those that take one through `ChoiceFilter`.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { ReportDateRangePicker } from "@/reports/filters/bar/ReportDateRangePicker";
import styles from "./Usage.module.css";
import { MAX_DAYS, type UsageFilters } from "./usage-filters";
import { GROUP_OPTIONS, SERVICE_OPTIONS, STATUS_OPTIONS, type UsageOption } from "./usage-options";

interface ListFilterProps {
  label: string;
  options: UsageOption[];
  selected: string[];
  showSearch: boolean;
  onChange: (keys: string[]) => void;
}

function ListFilter({ label, options, selected, showSearch, onChange }: ListFilterProps) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  // Follows the order of the options and drops selected keys that no option has. With the options
  // chats and tickets, a selection of tickets, chats and old gives chats, tickets.
  const keys = options.map(({ key }) => key).filter((key) => selected.includes(key));
  return (
    <MultiSelectFilter
      kind="primary"
      filterName={label}
      showSearch={showSearch}
      operators={[]}
      listItems={options}
      initialValue={{ operator: ListFilterOperator.Is, items: keys }}
      onApply={({ items }) => onChange(items)}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
    />
  );
}

interface ChoiceFilterProps<Key extends string> {
  label: string;
  /**
   * "all" stands for no restriction. It is part of the type even where the options don't offer it,
   * so callers have to handle it.
   */
  options: readonly { key: Key | "all"; name: string }[];
  chosen: Key | "all";
  onChange: (key: Key | "all") => void;
}

function ChoiceFilter<Key extends string>({ label, options, chosen, onChange }: ChoiceFilterProps<Key>) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  return (
    <OptionsFilter
      kind="primary"
      filterName={label}
      options={options.map(({ key, name }) => ({ key, label: name, value: key }))}
      initialValue={chosen}
      onApply={(key) => {
        onChange(key);
        // The open state is held here, so applying a choice has to close the dropdown as well.
        setClose();
      }}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
    />
  );
}

interface UsageFilterBarProps {
  filters: UsageFilters;
  sources: UsageOption[];
  /** The report has been scrolled away from under the bar. */
  isScrolled: boolean;
  today: Temporal.PlainDate;
  /**
   * Gets only the fields that change, to be merged into the current filters. Choosing "All" sends
   * `responseStatus` as an explicit undefined, so the merge has to let undefined overwrite the old
   * status.
   */
  onChange: (changes: Partial<UsageFilters>) => void;
  children?: ReactNode;
}

export function UsageFilterBar({ filters, sources, isScrolled, today, onChange, children }: UsageFilterBarProps) {
  const { range, group, service, source, responseStatus = "all" } = filters;
  // Today counts as one of the days, hence the minus one: with 90 days and today at 2026-03-31,
  // the first day to choose is 2026-01-01.
  const firstDay = today.subtract({ days: MAX_DAYS - 1 });
  return (
    <div className={classNames(styles.filters, isScrolled && styles["filters--scrolled"])}>
      <ReportDateRangePicker
        range={range}
        getToday={() => today}
        configuration={{ minimumSelectableDate: firstDay.toString() }}
        onChange={(derive) => onChange({ range: derive(range) })}
      />
      <ListFilter
        label="API"
        options={SERVICE_OPTIONS}
        selected={service}
        showSearch={false}
        onChange={(keys) => onChange({ service: keys })}
      />
      <ListFilter
        label="Source"
        options={sources}
        selected={source}
        showSearch
        onChange={(keys) => onChange({ source: keys })}
      />
      <ChoiceFilter
        label="Response status"
        options={[{ key: "all", name: "All" }, ...STATUS_OPTIONS]}
        chosen={responseStatus}
        onChange={(key) => onChange({ responseStatus: key === "all" ? undefined : key })}
      />
      <ChoiceFilter
        label="Group by"
        options={GROUP_OPTIONS}
        chosen={group}
        onChange={(key) => key !== "all" && onChange({ group: key })}
      />
      {children}
    </div>
  );
}
