/*
 * Renders the toolbar of the teammates list: a search box, a menu for adding filters, one tag with
 * a dropdown for every filter in use, and a button that resets it all. Chosen values and the query
 * come from useTeammateFilters and go back through its setters, while local state holds just which
 * filter's menu is open. Picking a filter in the add menu therefore writes no value yet: it opens
 * an empty tag, and ticking an option is what makes the filter applied.
 */
import { kebabCase, xor } from "es-toolkit";
import { Fragment, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { FilterButton } from "@/design-system/filter/FilterButton";
import { Icon } from "@/design-system/icon/Icon";
import { FilterMenu } from "@/design-system/list/FilterMenu";
import { ListToolbar } from "@/design-system/list/ListToolbar";
import { ListItem } from "@/design-system/list-item/ListItem";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { type FilterDefinition, getFilterDefinitions } from "./filter-options";
import { hasFilters, TeammateFilterType } from "./teammate-filters";
import { useTeammateFilters } from "./use-teammate-filters";

export function TeammatesFiltersBar({ accountCount }: { accountCount: number }) {
  const { filters, searchQuery, setSearchQuery, setSelectedFilters, clearFilters } = useTeammateFilters();
  const { resolver: can, input } = usePermissionResolver();
  // At most one menu is open, and undefined means none. A filter named here gets a tag even
  // without values, so closing an empty one makes its tag vanish.
  const [openType, setOpenType] = useState<TeammateFilterType>();
  const definitions = getFilterDefinitions(input.products);
  // This narrows the add menu alone. Tags are drawn from the full definitions, so a filter that
  // arrives through the URL still shows and can be removed, even if it isn't offered here.
  const offered = definitions.filter(({ key }) => {
    // With a single product the choice would not narrow anything.
    if (key === TeammateFilterType.Products) return input.products.length !== 1;
    return key !== TeammateFilterType.ChattingStatus || can("ViewQuintaroTeammates");
  });
  const applied = definitions.map(({ key }) => key).filter((key) => filters[key].length > 0);

  return (
    <ListToolbar search={{ label: "Search teammates", query: searchQuery, onSearch: setSearchQuery }}>
      {accountCount > 1 && input.products.length > 0 && (
        <FilterMenu filters={offered} activeKeys={applied} onAdd={setOpenType} onRemove={setOpenType} />
      )}
      {definitions
        .filter(({ key }) => key === openType || applied.includes(key))
        .map((filter) => (
          <FilterTag
            key={filter.key}
            filter={filter}
            values={filters[filter.key]}
            isOpen={openType === filter.key}
            onOpen={() => setOpenType(filter.key)}
            onClose={() => setOpenType((type) => (type === filter.key ? undefined : type))}
            onChange={(values) => setSelectedFilters(filter.key, values)}
          />
        ))}
      {(searchQuery !== "" || hasFilters(filters)) && (
        <Button kind="text" size="sm" onClick={clearFilters}>
          Clear all
        </Button>
      )}
    </ListToolbar>
  );
}

interface FilterTagProps {
  filter: FilterDefinition;
  values: readonly string[];
  isOpen: boolean;
  onOpen: () => void;
  /**
   * The parent clears the open state just when it still names this filter, so a late close can't
   * shut a menu that opened in the meantime.
   */
  onClose: () => void;
  onChange: (values: string[]) => void;
}

function FilterTag({ filter, values, isOpen, onOpen, onClose, onChange }: FilterTagProps) {
  // Keeps the order of the options, not of the clicks. A value from the URL that matches no option
  // is left out of the summary, though it stays in values.
  const chosen = filter.options.filter(({ value }) => values.includes(value));
  const summary = chosen.map(({ value, label }, at) => (
    <Fragment key={value}>
      {at > 0 && <b> or </b>}
      {label}
    </Fragment>
  ));
  return (
    <ActionMenu
      aria-label={filter.label}
      placement="bottom-start"
      portal
      keepOpenOnClick
      visible={isOpen}
      onOpen={onOpen}
      onClose={onClose}
      selectedOptions={values}
      options={filter.options.map(({ value, label, icon }) => ({
        key: value,
        element: <ListItem leftNode={icon && <Icon source={icon} size="small" />}>{label}</ListItem>,
        // Toggles one value: with ["active"], a click on "inactive" gives ["active", "inactive"],
        // and a further click on "active" leaves ["inactive"].
        onClick: () => onChange(xor(values, [value])),
      }))}
      triggerRenderer={
        <FilterButton
          size="sm"
          kind="secondary"
          icon={filter.icon}
          filterName={filter.label}
          label={chosen.length > 0 ? `${filter.label}:` : filter.label}
          value={chosen.length > 0 && summary}
          isOpen={isOpen}
          data-testid={`tag-filter-${kebabCase(filter.key)}`}
          onRemove={() => {
            // Both calls are needed, as the tag shows while its filter is open or has values.
            onClose();
            onChange([]);
          }}
        />
      }
    />
  );
}
