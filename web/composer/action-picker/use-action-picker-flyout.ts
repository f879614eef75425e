/*
 * Holds which category's flyout is open and which of its rows is highlighted. Choosing a category
 * opens it at once with a row highlighted; highlighting one opens it after a delay and leaves the
 * keys with the list. The controls are created once and stay stable, so they read the timer and
 * open key from refs.
 */
import { useEffect, useMemo, useRef, useState } from "react";
import { type ActionPickerOption, isExpandable, isSelectable } from "./action-picker-option";

/** Moving across categories must not open each of them. */
const HOVER_INTENT_DELAY = 200;

interface FlyoutState {
  categoryKey: string;
  /** The flyout has the keys while one of its rows is highlighted. */
  selectedIndex: number | null;
}

export type ActionPickerFlyoutState = ReturnType<typeof useActionPickerFlyout>;

export function useActionPickerFlyout(options: readonly ActionPickerOption[]) {
  const [state, setState] = useState<FlyoutState | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const openKey = useRef<string>(undefined);

  const controls = useMemo(() => {
    const cancelHoverIntent = () => clearTimeout(timer.current);
    const setSelectedIndex = (selectedIndex: number | null) =>
      setState((last) => (last && last.selectedIndex !== selectedIndex ? { ...last, selectedIndex } : last));

    function open(category: ActionPickerOption, selectedIndex: number | null): void {
      // Called once per opening: opening the same category again doesn't repeat it until a close
      // has cleared the key.
      if (openKey.current !== category.key) category.onExpand?.();
      openKey.current = category.key;
      setState({ categoryKey: category.key, selectedIndex });
    }

    function close(): void {
      cancelHoverIntent();
      openKey.current = undefined;
      setState(null);
    }

    return {
      cancelHoverIntent,
      setSelectedIndex,
      back: close,
      reset: close,
      expand(option: ActionPickerOption): void {
        if (!option.children) return;
        cancelHoverIntent();
        // Starts at the first selectable child, so an inert row followed by a normal one gives 1.
        // If there is none, -1 becomes 0 and the flyout still gets the keys.
        open(option, Math.max(0, option.children.findIndex(isSelectable)));
      },
      highlightRow(option: ActionPickerOption | undefined): void {
        cancelHoverIntent();
        setSelectedIndex(null);
        const category = option && isExpandable(option) && isSelectable(option) ? option : undefined;
        // Returning to the open category only cancels the pending change. The same holds for a
        // plain row while nothing is open.
        if (category?.key === openKey.current) return;
        // A plain row closes the flyout after the same delay, so the pointer can cross it on the
        // way there.
        timer.current = setTimeout(() => (category ? open(category, null) : close()), HOVER_INTENT_DELAY);
      },
    };
  }, []);
  // Stops a pending timer from firing after unmount.
  useEffect(() => controls.cancelHoverIntent, [controls]);

  // Found again in the current options on each render, so its children are up to date. If a query
  // removes it, both results are empty.
  const activeCategory = options.find((option) => option.key === state?.categoryKey && isExpandable(option));
  return { ...controls, activeCategory, selectedIndex: activeCategory ? (state?.selectedIndex ?? null) : null };
}
