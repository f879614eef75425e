/*
 * Holds the state of a composer's tool menu and leaves the drawing to the popover. The highlight,
 * from keys or pointer, is resolved to an index into the current options, and choosing a row
 * either opens its flyout or reports it to the caller. Arrow keys, Enter and Tab belong to this
 * list until the flyout has a selected index, and then the flyout handles them. Escape and a press
 * outside dismiss the menu in both cases.
 */
import { type RefObject, useEffect, useRef, useState } from "react";
import { stepIndex } from "../picker/picker-keys";
import { ActionPickerPopover, type ActionPickerPopoverProps } from "./ActionPickerPopover";
import { useActionPickerKeyboard, useActionPickerKeys } from "./action-picker-keyboard";
import { type ActionPickerOption, isExpandable, isSelectable } from "./action-picker-option";
import { useActionPickerFlyout } from "./use-action-picker-flyout";
import { useActionPickerOutsidePress } from "./use-action-picker-outside-press";

interface ActionPickerProps
  extends Pick<ActionPickerPopoverProps, "query" | "foldFrom" | "reference" | "onFlyoutFocusChange" | "isSpacious"> {
  /** Ranked for the query. Without options nothing is shown and all keys are the editor's. */
  options: readonly ActionPickerOption[];
  popoverRef?: RefObject<HTMLDivElement | null>;
  /** Never called with a category or an inert option. */
  onSelect: (option: ActionPickerOption) => void;
  /** Escape, or a press outside. */
  onDismiss: () => void;
}

/**
 * The menu of a composer's tools, with its highlight, flyout and keys. It works with any editor: mount it inside
 * `ActionPickerKeyboardContext` while the trigger is typed.
 */
export function ActionPicker({ options, query, popoverRef, onSelect, onDismiss, ...popover }: ActionPickerProps) {
  const ownPopoverRef = useRef<HTMLDivElement>(null);
  // The flyout renders through a portal, so the outside press check gets a ref for it as well as
  // for the popover.
  const refs = { popoverRef: popoverRef ?? ownPopoverRef, flyoutRef: useRef<HTMLDivElement>(null) };
  const flyout = useActionPickerFlyout(options);
  const isOpen = options.length > 0;
  const [highlight, setHighlight] = useState<{ query: string; key: string }>();
  // The highlight is kept as a key, so it follows its option when the list is reordered, and it
  // holds only for the query it was made in. If B is highlighted in [A, B, C] and the user types
  // on, the first selectable option is selected again.
  const highlightedIndex = highlight?.query === query ? options.findIndex(({ key }) => key === highlight.key) : -1;
  const selectedIndex = highlightedIndex === -1 ? options.findIndex(isSelectable) : highlightedIndex;

  const { reset } = flyout;
  useEffect(() => {
    // Typing on closes what the flyout had open, as the ranked rows may no longer contain its
    // category. An emptied query leaves it alone.
    if (query) reset();
  }, [query, reset]);

  function highlightIndex(index: number): void {
    const option = options[index];
    // Compared with the explicit highlight, not with the selected index, so pointing at the row
    // selected by default stores its key too.
    if (option && index !== highlightedIndex) setHighlight({ query, key: option.key });
    flyout.highlightRow(option);
  }

  function choose(option: ActionPickerOption | undefined): void {
    // With no selectable option the selected index is -1, and the option looked up with it is
    // undefined, so Enter does nothing.
    if (!option || option.isInert) return;
    if (isExpandable(option)) flyout.expand(option);
    else onSelect(option);
  }

  const move = (step: 1 | -1) => highlightIndex(stepIndex(options, selectedIndex, step, isSelectable));
  const chooseHighlighted = () => choose(options[selectedIndex]);
  // Active only while the flyout has no selected index. Otherwise one arrow press would move in
  // both lists.
  useActionPickerKeys(
    { ArrowDown: () => move(1), ArrowUp: () => move(-1), Enter: chooseHighlighted, Tab: chooseHighlighted },
    isOpen && flyout.selectedIndex === null,
  );
  useActionPickerKeys({ Escape: onDismiss }, isOpen);
  const { getRootElement } = useActionPickerKeyboard();
  useActionPickerOutsidePress({ ...refs, isOpen, getRootElement, onOutsidePress: onDismiss });

  return (
    <ActionPickerPopover
      {...popover}
      {...refs}
      options={options}
      query={query}
      selectedIndex={selectedIndex}
      flyout={flyout}
      onSelect={choose}
      onHighlightIndex={highlightIndex}
    />
  );
}
