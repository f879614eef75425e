/*
 * Shows the filter chips of the customer list and turns what their editors report into changes of
 * the shared tiles. Those tiles live in the customer list context; this component keeps just the
 * tile whose editor is open, so that a new filter can have a chip before it is complete. Picking a
 * field creates such a tile, applying a complete clause adds it to the shared tiles, and clearing
 * its value takes it out again. Tiles whose clause doesn't fit their field are dropped once the
 * field definitions are known.
 */
import { useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { track } from "@/services/analytics/analytics.instance";
import { getClausePropertyId } from "@/services/customer-data/customer-filters";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import type { CustomerFilterClause } from "@/services/customer-data/merged-customers.types";
import { useCustomerList } from "../customer-list-context";
import { SuggestedQuickFilter } from "../suggested/SuggestedQuickFilter";
import { useSuggestedQuickFilter } from "../suggested/use-suggested-quick-filter";
import { AddFilterMenu } from "./AddFilterMenu";
import { FilterTileEditor } from "./FilterTileEditor";
import { describeFieldFilter, type FilterDescription, isFilterableField, NATIVE_FILTERS } from "./filter-catalog";
import { isCompleteClause, isValidClause } from "./filter-clause";
import { createFilterTile, type FilterTile, isSuggestedTile } from "./filter-tiles";

/** Renders into its parent's row, so that the chips wrap together with the search box. */
export function ContactsFiltersBar() {
  const { dropdownFilterTiles: tiles, setDropdownFilterTiles: setTiles, clearFilters } = useCustomerList();
  const { data: definitions } = customerPropertyDefinitionsQuery.useQuery();
  const suggested = useSuggestedQuickFilter();
  // The tile whose editor is open. It isn't among `tiles` while it is incomplete.
  const [opened, setOpened] = useState<FilterTile>();

  function describe({ filterKey, filter }: FilterTile): FilterDescription | undefined {
    if (filterKey !== "customer_property") return NATIVE_FILTERS[filterKey];
    // A custom field that hasn't loaded, is gone or can't be filtered has no description, and the
    // render below then skips its chip.
    const definition = definitions?.find(({ id }) => id === getClausePropertyId(filter));
    return definition && isFilterableField(definition) ? describeFieldFilter(definition) : undefined;
  }
  // A tile of a deleted field has no chip, and would filter the list unseen.
  function isOrphan(tile: FilterTile): boolean {
    const kind = describe(tile)?.kind;
    // Nothing is an orphan while the definitions load, or custom fields' tiles from the URL would
    // be dropped before their fields could be found.
    return definitions !== undefined && !(kind && isValidClause(kind, tile.filter));
  }
  useEffect(() => {
    // The effect runs after every render, so this check is what lets it settle: `filter` makes a
    // new array each time, and setting that unconditionally would trigger render after render.
    if (tiles.some(isOrphan)) setTiles((current) => current.filter((tile) => !isOrphan(tile)));
  });

  // Compares ids first, so that a late callback of one tile can't shut the editor of another.
  const close = ({ id }: FilterTile) => setOpened((current) => (current?.id === id ? undefined : current));

  function change(tile: FilterTile, filter: CustomerFilterClause, keepOpen = false): FilterTile[] {
    const changed = { ...tile, filter };
    // The open copy takes the new filter too: an incomplete clause leaves `tiles`, and the chip is
    // then drawn from this copy alone.
    if (keepOpen) setOpened(changed);
    else close(tile);
    return setTiles((current) => {
      // A complete clause replaces its tile in place or is appended if the tile is new; an
      // incomplete one removes the tile or adds nothing. With tiles a and b, clearing a leaves b,
      // and completing a new c gives a, b, c.
      const at = current.findIndex(({ id }) => id === tile.id);
      const replacement = isCompleteClause(filter) ? [changed] : [];
      return at < 0 ? [...current, ...replacement] : current.toSpliced(at, 1, ...replacement);
    });
  }

  function apply(tile: FilterTile, filter: CustomerFilterClause, keepOpen?: boolean) {
    // Relies on the setter returning the new tiles at once, so that the report includes this
    // change.
    const filters_applied = change(tile, filter, keepOpen).map(({ filterKey }) => filterKey);
    track().customerListFilterApplied({ filters_applied, is_from_default_view: false });
  }

  function add(field: string) {
    // The suggested filter needs no value and applies right away, while other fields first open an
    // editor on a clause that holds nothing but the field.
    if (field === "suggested_email") suggested.applySuggestedFilter(false);
    else setOpened(createFilterTile({ field }));
  }

  // Once the open tile is among `tiles` it must not be added again, or its chip would appear twice
  // under the same key.
  const isNew = opened && !tiles.some(({ id }) => id === opened.id);
  const listed = [...tiles, ...(isNew ? [opened] : [])].filter((tile) => !isSuggestedTile(tile));
  return (
    <>
      <AddFilterMenu isSuggestedOptionHidden={suggested.isQuickFilterVisible} onSelectFilter={add} />
      {suggested.isQuickFilterVisible && <SuggestedQuickFilter {...suggested} />}
      {listed.map((tile) => {
        const description = describe(tile);
        return (
          description && (
            <FilterTileEditor
              key={tile.id}
              description={description}
              clause={tile.filter}
              isOpen={tile.id === opened?.id}
              onOpen={() => setOpened(tile)}
              onCancel={() => close(tile)}
              onApply={(filter, keepOpen) => apply(tile, filter, keepOpen)}
              onRemove={(options) => change(tile, { field: tile.filter.field }, options?.keepPopoverOpen)}
            />
          )
        );
      })}
      {tiles.length > 1 && (
        <Button kind="plain" size="sm" onClick={clearFilters}>
          Clear all
        </Button>
      )}
    </>
  );
}
