/*
 * Lays out a filters bar with a menu, a chip for each filter in use, a slot for other controls and
 * a button that clears the filters. `useFilterChips` decides which chips exist and what they hold,
 * and the user's actions run through its functions and leave as patches through `onChange`.
 * Components elsewhere in the tree reach the slot through a portal, by the id of its element.
 */
import { type ComponentType, type MouseEvent, type ReactNode, useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { followRemoval, takesFocus } from "@/design-system/focus/focus-return";
import { FilterMenu } from "@/design-system/list/FilterMenu";
import type { ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import type { ReportFiltersPatch } from "../report-filters.types";
import styles from "./ReportFilters.module.css";
import { type AnyFilterDefinition, useFilterChips } from "./use-filter-chips";

/**
 * Shared by the slot and the portal. The lookup returns the first element with this id, so a page
 * should hold one toolbar at a time.
 */
const ACTIONS_SLOT_ID = "report-filters-actions";

export interface ReportFilterToolbarProps {
  definitions: readonly AnyFilterDefinition[];
  value: ReportFiltersPatch;
  onChange: (patch: ReportFiltersPatch) => void;
  /** Returns what else "Clear All" removes. */
  onClearAll?: () => ReportFiltersPatch | undefined;
  /** Keeps "Clear All" visible without any chip. */
  hasActiveCustomFilters?: boolean;
  /** Rendered before the "Filter" menu. */
  children?: ReactNode;
}

/** With a single definition there is no menu, and its chip is always shown. */
export function ReportFilterToolbar(props: ReportFilterToolbarProps) {
  const { definitions, value, onChange, onClearAll, hasActiveCustomFilters = false, children } = props;
  const { chips, getValue, add, remove, change, cancel, clearAll } = useFilterChips(definitions, value, onChange);
  // Also false without any definitions, in which case the bar holds just its children and the
  // slot.
  const hasMenu = definitions.length > 1;
  const filtersRef = useRef<HTMLDivElement>(null);

  /** The button leaves along with the chips. The focus goes to the menu that stands before them. */
  function handleClearAll({ currentTarget }: MouseEvent): void {
    // Registered before `clearAll`, while the button still exists. The children are read inside
    // the callback and tried from the last to the first, stopping at the first that takes the
    // focus.
    followRemoval(currentTarget, () => [...(filtersRef.current?.children ?? [])].toReversed().some(takesFocus));
    // The filters of the chips and those returned by `onClearAll` go out in one patch.
    clearAll(onClearAll?.());
  }

  // `initiallyOpen` is set for a chip just added from the menu, which has no value yet. A cleared
  // chip and the chip of a single definition don't ask to be opened.
  function renderChip(definition: AnyFilterDefinition, initiallyOpen = false) {
    const { key, label, icon, compareEnabled } = definition;
    // The definitions share a list though their values differ in type. After this cast the
    // compiler no longer checks that the value suits the component.
    const Chip = definition.component as ComponentType<ReportFilterProps<unknown>>;
    return (
      <Chip
        key={key}
        kind={hasMenu ? "secondary" : "primary"}
        value={getValue(key)}
        onChange={(filter) => change(definition, filter)}
        onRemove={() => remove(key)}
        onCancel={() => cancel(key)}
        {...{ label, icon, compareEnabled, initiallyOpen }}
      />
    );
  }

  return (
    <div className={styles.toolbar}>
      <div ref={filtersRef} className={styles.toolbar__filters}>
        {children}
        {hasMenu && (
          <FilterMenu filters={definitions} activeKeys={chips.map(({ key }) => key)} onAdd={add} onRemove={remove} />
        )}
        {hasMenu
          ? chips.toReversed().map(({ key, emptyBecause }) => {
              // Chips are kept oldest first and shown newest first, so an added one appears right
              // beside the menu. A chip whose key has no definition renders nothing.
              const definition = definitions.find((one) => one.key === key);
              return definition && renderChip(definition, emptyBecause === "added");
            })
          : definitions.map((definition) => renderChip(definition))}
      </div>
      <ReportFiltersActionsSlot />
      {hasMenu && (chips.length > 0 || hasActiveCustomFilters) && (
        <Button kind="plain" size="sm" data-testid="clear-all-filters-button" onClick={handleClearAll}>
          Clear All
        </Button>
      )}
    </div>
  );
}

const ReportFiltersActionsSlot = () => <div id={ACTIONS_SLOT_ID} className={styles.toolbar__actions} />;

/** Lets a report's body render controls at the end of the filters bar. @public */
export function ReportFiltersActions({ children }: { children: ReactNode }) {
  const [slot, setSlot] = useState<HTMLElement | null>(null);
  // The element can be found only once it is in the document, hence the effect. Until then nothing
  // is rendered. The lookup happens once, so the toolbar has to be mounted by the time this
  // component is.
  useEffect(() => setSlot(document.getElementById(ACTIONS_SLOT_ID)), []);
  return slot && createPortal(children, slot);
}
