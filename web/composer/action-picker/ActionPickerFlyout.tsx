/*
 * Shows the entries of a category next to its row, with a search field if the category has scope
 * options. A selected index of null means that the flyout is open while the main list still has
 * the keys; a number means that the flyout has them. That index is shared with the picker through
 * the flyout state, and the search text is local. When the flyout gives up the keys or closes,
 * focus goes back from the search field to the editor.
 */
import { autoUpdate, flip, offset, shift, useFloating, useMergeRefs } from "@floating-ui/react";
import { type RefObject, useEffect, useId, useRef, useState } from "react";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { PickerSurface } from "../picker/PickerLayer";
import { stepIndex } from "../picker/picker-keys";
import { useActiveDescendant } from "../picker/use-active-descendant";
import styles from "./ActionPickerFlyout.module.css";
import { ActionPickerList } from "./ActionPickerList";
import { useActionPickerKeyboard, useActionPickerKeys } from "./action-picker-keyboard";
import { type ActionPickerOption, createActionPickerOption, isSelectable } from "./action-picker-option";
import { rankActionPickerOptions } from "./rank-action-picker-options";
import type { ActionPickerFlyoutState } from "./use-action-picker-flyout";

/** Chosen by an empty state to close the picker. */
const DISMISS = createActionPickerOption({ key: "dismiss", label: "", content: null });

/** A list's padding and border, by which its rows stand in from the edge. */
const ROW_INSET = 5;
const GAP = 4;

/**
 * The anchor is a row, which stands in 5 px from the list's edge, so 5 + 4 = 9 px to the side
 * leaves a gap of 4 px to the list. Moving up by 5 px lines up the first row of a plain list with
 * the category's row. Only sideways overflow flips the flyout; vertical overflow is left to the
 * shift.
 */
const MIDDLEWARE = [
  offset({ mainAxis: ROW_INSET + GAP, crossAxis: -ROW_INSET }),
  flip({ padding: 8, crossAxis: false, flipAlignment: false }),
  // On a phone neither side has room, and the flyout covers the list.
  shift({ padding: 8, crossAxis: true }),
];

interface ActionPickerFlyoutProps {
  category: ActionPickerOption;
  /** The category's row in the main list. */
  rowId: string;
  /**
   * Shared with the picker, which turns its own arrow keys off while the selected index in here is
   * a number.
   */
  flyout: ActionPickerFlyoutState;
  flyoutRef: RefObject<HTMLDivElement | null>;
  onSelect: (option: ActionPickerOption) => void;
  /**
   * Told of focus entering and leaving the flyout as a whole, not of moves within it.
   */
  onFocusChange?: (isFocused: boolean) => void;
}

/** A category's entries, beside its row. */
export function ActionPickerFlyout(props: ActionPickerFlyoutProps) {
  const { category, rowId, flyout, flyoutRef, onSelect, onFocusChange } = props;
  const { selectedIndex, setSelectedIndex } = flyout;
  const idPrefix = useId();
  const { getRootElement } = useActionPickerKeyboard();
  const { refs, floatingStyles, isPositioned } = useFloating({
    placement: "right-start",
    strategy: "fixed",
    middleware: MIDDLEWARE,
    whileElementsMounted: autoUpdate,
  });
  const attach = useMergeRefs([refs.setFloating, flyoutRef]);
  // The row is rendered by the main list, so it is looked up by its id once it is in the document.
  useEffect(() => refs.setReference(document.getElementById(rowId)), [refs, rowId]);

  const [scopeQuery, setScopeQuery] = useState("");
  const searchRef = useRef<HTMLInputElement>(null);
  const { scopeOptions, children = [] } = category;
  // Scope options are ranked by this flyout's own search. Plain children keep their order, as
  // there is no search field for them.
  const rows = scopeOptions ? rankActionPickerOptions(scopeOptions, scopeQuery) : children;
  const hasKeys = selectedIndex !== null;

  useEffect(() => {
    const search = searchRef.current;
    // Waits for the position, because focusing an input that isn't in its place yet can scroll the
    // page.
    if (!hasKeys || !isPositioned || !search) return;
    search.focus();
    return () => {
      const focused = document.activeElement;
      // When the input is removed, focus drops to the body, which counts as still being in the
      // search. If the user has moved focus elsewhere, it stays there.
      if (focused !== search && focused !== document.body) return;
      getRootElement()?.focus();
    };
  }, [hasKeys, isPositioned, getRootElement]);

  // A negative result becomes 0, so an empty list or one without selectable rows doesn't leave an
  // invalid index, and the flyout keeps the keys.
  const move = (step: 1 | -1) => setSelectedIndex(Math.max(0, stepIndex(rows, selectedIndex ?? 0, step, isSelectable)));
  function choose(): void {
    const row = rows[selectedIndex ?? 0];
    if (row) onSelect(row);
    else if (category.emptyState) flyoutRef.current?.querySelector("button")?.click();
  }
  useActionPickerKeys({ ArrowDown: () => move(1), ArrowUp: () => move(-1), Enter: choose, Tab: choose }, hasKeys);
  // Built from the prefix that is also passed to the list, so index 2 gives the prefix followed by
  // `-2`. Without rows it is undefined, so no missing element is referred to.
  const activeRowId = hasKeys && rows.length > 0 ? `${idPrefix}-${selectedIndex}` : undefined;
  // Focus can stay in the editor while the flyout has the keys, so the active row is announced
  // through the editor's root element too.
  useActiveDescendant(getRootElement(), activeRowId);

  return (
    <FloatingPortal>
      <PickerSurface
        ref={attach}
        style={floatingStyles}
        onMouseEnter={flyout.cancelHoverIntent}
        onFocus={() => onFocusChange?.(true)}
        onBlur={({ currentTarget, relatedTarget }) => !currentTarget.contains(relatedTarget) && onFocusChange?.(false)}
      >
        {scopeOptions && (
          <div className={styles.search}>
            <SearchInput
              ref={searchRef}
              size="sm"
              value={scopeQuery}
              placeholder={category.scopePlaceholder}
              ariaLabel={category.scopePlaceholder ?? category.label}
              aria-activedescendant={activeRowId}
              onChange={(text) => {
                setScopeQuery(text);
                // A new search ranks the rows anew, so the old index could point at another entry
                // or past the end. Setting 0 also gives the flyout the keys if it didn't have
                // them.
                setSelectedIndex(0);
              }}
            />
          </div>
        )}
        {rows.length > 0 ? (
          <ActionPickerList
            idPrefix={idPrefix}
            options={rows}
            selectedIndex={selectedIndex}
            onSelect={onSelect}
            onHover={setSelectedIndex}
          />
        ) : (
          <div className={styles.empty} data-highlighted={hasKeys}>
            {category.emptyState?.(() => onSelect(DISMISS)) ?? category.scopeEmptyLabel}
          </div>
        )}
      </PickerSurface>
    </FloatingPortal>
  );
}
