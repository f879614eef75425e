/*
 * Turns a tag filter into a chip and back. The directory's tag names become list keys, ListChip
 * lets the user pick keys and an operator, and the helpers of tag-selection convert the pair to
 * the filter's value. The operator is also kept in local state, because a value without tags
 * cannot carry one.
 */
import { useMemo, useState } from "react";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { Tag } from "@/icons/lib/Tag";
import type { TagFilterValue } from "@/services/reports/reports.types";
import { useReportDirectory } from "../../directories/report-directory";
import { ListChip } from "./ListChip";
import { getTagKeyLabel, getTagKeys, getTagOperator, NOT_TAGGED, TAGGED, toTagKey, toTagValue } from "./tag-selection";

const { Any, All, Exclude } = ListFilterOperator;

const EXISTENCE_KEYS = [TAGGED, NOT_TAGGED];

type TagChipProps = ReportFilterProps<TagFilterValue> & { offersExistence?: boolean };

function TagChip({ value: { value }, onChange, offersExistence = true, ...chip }: TagChipProps) {
  const { tags } = useReportDirectory();
  // The URL holds an operator only together with tags.
  const [lastOperator, setLastOperator] = useState(getTagOperator(value) ?? Any);
  // Undefined tags leave the options undefined, so that ListChip shows its skeleton rather than
  // the two existence options alone.
  const options = useMemo(() => {
    const keys = tags?.toSorted((a, b) => a.name.localeCompare(b.name)).map(({ name }) => toTagKey(name));
    const offered = keys && offersExistence ? [...EXISTENCE_KEYS, ...keys] : keys;
    return offered?.map((key) => ({ key, name: getTagKeyLabel(key), withDivider: key === NOT_TAGGED }));
  }, [tags, offersExistence]);
  return (
    <ListChip
      chip={chip}
      options={options}
      selected={getTagKeys(value)}
      exclusiveKeys={EXISTENCE_KEYS}
      labelResolver={getTagKeyLabel}
      operators={value && "exists" in value ? [] : [Any, All, Exclude]}
      operator={getTagOperator(value) ?? lastOperator}
      onApply={({ operator, items }) => {
        // Stored apart from the value, because the conversion drops the operator of an empty list.
        // With Exclude and no items, `next` is undefined, and `lastOperator` is what still says
        // Exclude.
        setLastOperator(operator);
        const next = toTagValue(items, operator);
        onChange(next && { value: next });
      }}
      renderTooltipContent={({ operator, items }) => (
        <FilterTooltip
          label={`${chip.label} ${getTagOperator(value) === Exclude ? "is not" : "is"}`}
          values={items.map(getTagKeyLabel)}
          conjunction={operator === All ? "and" : "or"}
        />
      )}
    />
  );
}

/**
 * Defined at module level, so that its identity is the same in every render and React keeps the
 * chip's state.
 */
const NamedTagChip = (props: TagChipProps) => <TagChip {...props} offersExistence={false} />;

export const TagFilter: ReportFilterDefinition<TagFilterValue> = {
  key: "tag",
  label: "Tag",
  icon: Tag,
  component: TagChip,
};

/** Without "Tagged" and "Not tagged". */
export const NamedTagFilter: ReportFilterDefinition<TagFilterValue> = { ...TagFilter, component: NamedTagChip };
