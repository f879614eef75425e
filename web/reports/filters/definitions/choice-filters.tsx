/*
 * Builds report filters that hold a single string out of a fixed set of labels. One factory turns
 * a definition into options and a chip component; the chip takes its open state from
 * `useChipProps` and reports the choice through `onChange`. Choosing "all" clears the filter
 * instead of being stored. The other label keys are the values in the URL too, so they must match
 * those that filter-params accepts.
 */
import type { ReactElement, ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { type FilterOption, OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { Assignment } from "@/icons/lib/Assignment";
import { Automation } from "@/icons/lib/Automation";
import { PointFilled } from "@/icons/lib/PointFilled";
import { Timeline } from "@/icons/lib/Timeline";
import { ToggleLeft } from "@/icons/lib/ToggleLeft";
import { useChipProps } from "./ListChip";

/** The option that stands for no filter. */
const ALL = "all";

interface ChoiceFilter extends Omit<ReportFilterDefinition<string>, "component"> {
  /** The options' labels, by value. */
  labels: Record<string, string>;
  renderIcon?: (value: string) => ReactElement;
  renderOption?: (option: FilterOption<string>) => ReactNode;
}

/** Defines a filter with one of a few values. */
function defineChoiceFilter({ renderIcon, renderOption, ...definition }: ChoiceFilter) {
  // Built once for each definition, in the order in which its labels are written.
  const options = Object.entries(definition.labels).map(([value, label]) => ({ key: value, value, label }));
  const hasAll = ALL in definition.labels;

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each definition, while its module loads.
  function ChoiceChip({ value: { value }, onChange, ...chip }: ReportFilterProps<string>) {
    const { props, setClose } = useChipProps(chip);
    // The later spreads win over `props`: a filter with an "all" option is primary whatever kind
    // it was given, and a chosen value can replace the icon.
    return (
      <OptionsFilter
        {...props}
        {...(hasAll && { kind: "primary" })}
        {...(value && renderIcon && { icon: renderIcon(value) })}
        showLabel={hasAll}
        tooltipMode="always"
        options={options}
        renderOption={renderOption}
        initialValue={value ?? ALL}
        onApply={(chosen) => {
          setClose();
          // The undefined that "all" becomes is mapped back to "all" by `initialValue`.
          onChange(chosen === ALL ? undefined : { value: chosen });
        }}
      />
    );
  }
  return { ...definition, component: ChoiceChip };
}

/**
 * The exclusion agrees with `readFilterParams`, which drops an assignment beside an agent or AI
 * agent.
 */
export const AssignmentFilter = defineChoiceFilter({
  key: "assignment",
  label: "Assignment",
  icon: Assignment,
  exclusiveWith: ["agent", "aiAgent"],
  labels: { assigned: "Assigned", unassigned: "Unassigned" },
});

export const AutomationLevelFilter = defineChoiceFilter({
  key: "automationLevel",
  label: "Automation level",
  icon: Automation,
  labels: { automated: "Automated", assisted: "Assisted", manual: "Manual" },
});

/**
 * Any value other than "online" gets the negative color.
 */
const renderDot = (value: string) => (
  <Icon
    source={PointFilled}
    color={value === "online" ? DesignToken.ContentBasicPositive : DesignToken.ContentBasicNegative}
  />
);

export const AvailabilityFilter = defineChoiceFilter({
  key: "availability",
  label: "Availability",
  icon: ToggleLeft,
  labels: { online: "Online", offline: "Offline" },
  renderIcon: renderDot,
  renderOption: ({ value, label }) => (
    <ListItem leftNode={renderDot(value)}>
      {label}{" "}
      <Text as="span" size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
        {value === "online" ? "(Accepting chats)" : "(Not accepting chats)"}
      </Text>
    </ListItem>
  ),
});

/**
 * Both sale timing definitions share this key and hence one URL parameter, `sale_timing`, so a
 * value set through one is read by the other.
 */
const SALE_TIMING = { key: "saleTiming", label: "Sale timing", icon: Timeline };
const SALE_TIMING_LABELS = { during_chat: "During chat", after_chat: "After chat" };

export const SaleTimingFilter = defineChoiceFilter({ ...SALE_TIMING, labels: SALE_TIMING_LABELS });

/** For a report that has no other filter. */
export const SaleTimingWithAllFilter = defineChoiceFilter({
  ...SALE_TIMING,
  labels: { [ALL]: "All", ...SALE_TIMING_LABELS },
});
