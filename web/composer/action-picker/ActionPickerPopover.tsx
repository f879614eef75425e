/*
 * Places the list above its anchor and, when a category is open, the flyout beside it. The
 * highlighted row and the flyout's state come in as props, and choices go out through one
 * callback, whether made by click, by right arrow or in the flyout. The list and flyout are tied
 * together by row ids built from one prefix, which also tell the editor's root element which row
 * is active while it keeps the focus.
 */
import { type RefObject, useId } from "react";
import { PickerLayer } from "../picker/PickerLayer";
import { useActiveDescendant } from "../picker/use-active-descendant";
import { ActionPickerFlyout } from "./ActionPickerFlyout";
import { ActionPickerList } from "./ActionPickerList";
import { useActionPickerKeyboard, useActionPickerKeys } from "./action-picker-keyboard";
import { type ActionPickerOption, isExpandable } from "./action-picker-option";
import type { PickerFoldSize } from "./picker-fold";
import type { ActionPickerFlyoutState } from "./use-action-picker-flyout";

export interface ActionPickerPopoverProps {
  options: readonly ActionPickerOption[];
  query: string;
  selectedIndex: number;
  flyout: ActionPickerFlyoutState;
  popoverRef: RefObject<HTMLDivElement | null>;
  flyoutRef: RefObject<HTMLDivElement | null>;
  onSelect: (option: ActionPickerOption) => void;
  onHighlightIndex: (index: number) => void;
  foldFrom?: PickerFoldSize;
  /** What the list floats above. Defaults to the editor's parent element. */
  reference?: Element | null;
  onFlyoutFocusChange?: (isFocused: boolean) => void;
  isSpacious?: boolean;
}

/**
 * In a search field that holds text, the arrows belong to the caret; in an empty one they still
 * work the picker.
 */
const isEditingSearch = ({ target }: KeyboardEvent) => target instanceof HTMLInputElement && target.value !== "";

/**
 * An empty list of children alone opens nothing, but a scope with no options does, since an empty
 * array is truthy.
 */
const hasFlyoutContent = ({ children, scopeOptions, emptyState }: ActionPickerOption) =>
  Boolean(children?.length || scopeOptions || emptyState);

/** The action picker's list and its flyout. */
export function ActionPickerPopover(props: ActionPickerPopoverProps) {
  const { options, query, selectedIndex, flyout, popoverRef, flyoutRef, onSelect, onHighlightIndex } = props;
  const idPrefix = useId();
  const root = useActionPickerKeyboard().getRootElement();
  const anchor = props.reference ?? root?.parentElement ?? null;
  // Also switches the key handlers on and off, so a picker with no rows takes no arrows.
  const isShown = anchor !== null && options.length > 0;
  const { activeCategory } = flyout;
  // Looked up by key because the rows can change while the flyout is open; -1 hides the flyout.
  const categoryIndex = options.findIndex((option) => option.key === activeCategory?.key);
  const highlighted = options[selectedIndex];

  useActionPickerKeys(
    {
      ArrowRight(event) {
        if (isEditingSearch(event)) return false;
        // With nothing to expand, or with a flyout row already highlighted, the key is taken only
        // if a flyout is open.
        if (!highlighted || !isExpandable(highlighted) || flyout.selectedIndex !== null) return Boolean(activeCategory);
        onSelect(highlighted);
        return true;
      },
      ArrowLeft(event) {
        if (!activeCategory || isEditingSearch(event)) return false;
        flyout.back();
        return true;
      },
    },
    isShown,
  );
  // Must match the id that the list gives its row. It is undefined while a flyout row is
  // highlighted, so that two rows are never active at once.
  useActiveDescendant(root, highlighted && flyout.selectedIndex === null ? `${idPrefix}-${selectedIndex}` : undefined);

  // Stays below the hooks, which React needs to run in the same order on every render.
  if (!isShown) return null;
  return (
    <>
      <PickerLayer ref={popoverRef} anchor={anchor}>
        <ActionPickerList
          idPrefix={idPrefix}
          options={options}
          selectedIndex={selectedIndex}
          mode={query.trim() ? "search" : "browse"}
          foldFrom={props.foldFrom}
          isSpacious={props.isSpacious}
          onSelect={onSelect}
          onHover={onHighlightIndex}
          onHoverEnd={flyout.cancelHoverIntent}
        />
      </PickerLayer>
      {activeCategory && categoryIndex !== -1 && hasFlyoutContent(activeCategory) && (
        <ActionPickerFlyout
          key={activeCategory.key}
          category={activeCategory}
          rowId={`${idPrefix}-${categoryIndex}`}
          flyout={flyout}
          flyoutRef={flyoutRef}
          onSelect={onSelect}
          onFocusChange={props.onFlyoutFocusChange}
        />
      )}
    </>
  );
}
