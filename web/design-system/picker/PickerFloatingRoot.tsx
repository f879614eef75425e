/*
 * Decides whether the list is open, where it stands, how tall it may be and which row is active,
 * and passes all this down through a context. Opening and closing run through
 * `setPickerVisibility`, which tells the parent, while `isVisible` overrides the picker's own
 * state. `useActiveRow` turns arrow keys and searches into an index into the options of the
 * selection context, so a selection provider must be above. Closing resets the active row, the
 * search and the remembered side, so the next opening starts afresh.
 */
import {
  autoUpdate,
  FloatingTree,
  flip,
  offset,
  type Placement,
  shift,
  size,
  type UseClickProps,
  type UseDismissProps,
  useClick,
  useDismiss,
  useFloating,
  useFloatingNodeId,
  useFloatingParentNodeId,
  useInteractions,
  useRole,
} from "@floating-ui/react";
import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { updateAfterPaint } from "@/foundation/react/use-value-after-paint";
import { isChoosable, isReachable, SELECT_ALL_KEY } from "./picker.types";
import { PickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

export interface PickerFloatingOptions {
  /** Opens the list once the field has been painted, for a dialog that begins with a choice. */
  defaultOpen?: boolean;
  /** Controls the list's visibility. */
  isVisible?: boolean;
  /**
   * Called when the picker asks to open, not when the parent changes `isVisible`. `onClose` works
   * the same way.
   */
  onOpen?: () => void;
  onClose?: () => void;
  placement?: Placement;
  floatingStrategy?: "absolute" | "fixed";
  /**
   * Spread after the picker's own settings, so these win.
   */
  useClickHookProps?: UseClickProps;
  /**
   * `outsidePress` is taken out and wrapped, so that presses on the label and inside a dialog are
   * still treated specially.
   */
  useDismissHookProps?: UseDismissProps;
  /** Pixels. */
  minListHeight?: number;
  /**
   * Defaults to 296, or 336 with a footer. The space in the window can make the list lower than
   * this.
   */
  maxListHeight?: number;
}

interface PickerFloatingRootProps extends PickerFloatingOptions {
  /** As wide as the trigger. */
  fullWidth?: boolean;
  hasFooter?: boolean;
  children: ReactNode;
}

/**
 * Pixels kept free towards the edges when the list is flipped, shifted and sized.
 */
const WINDOW_MARGIN = 10;
/**
 * Wins over the available space: with 90 pixels left the list is still 120 high.
 */
const MIN_HEIGHT = 120;
const MAX_HEIGHT = 296;
const MAX_HEIGHT_WITH_FOOTER = 336;

/**
 * Doubles as the test for an arrow key, since other keys give undefined.
 */
const DIRECTIONS: Record<string, 1 | -1 | undefined> = { ArrowDown: 1, ArrowUp: -1 };

/** Opens and places a list of choices, and moves through it by keyboard. */
export function PickerFloatingRoot(props: PickerFloatingRootProps) {
  // Inside another floating element, such as a dialog built with the same library, the list has to
  // join the existing tree. A tree of its own would hide it from the parent, and Escape could then
  // close both.
  const isNested = useFloatingParentNodeId() !== null;
  if (isNested) return <PickerFloatingNode {...props} />;
  return (
    <FloatingTree>
      <PickerFloatingNode {...props} />
    </FloatingTree>
  );
}

function PickerFloatingNode({
  defaultOpen = false,
  isVisible,
  onOpen,
  onClose,
  placement = "bottom-start",
  floatingStrategy = "absolute",
  useClickHookProps,
  useDismissHookProps,
  hasFooter = false,
  minListHeight = MIN_HEIGHT,
  maxListHeight = hasFooter ? MAX_HEIGHT_WITH_FOOTER : MAX_HEIGHT,
  fullWidth = false,
  children,
}: PickerFloatingRootProps) {
  const [isOpenByItself, setIsOpenByItself] = useState(false);
  // A list that mounts along with its dialog lands outside it, where assistive technology can't reach it.
  useLayoutEffect(() => (defaultOpen ? updateAfterPaint(() => setIsOpenByItself(true)) : undefined), [defaultOpen]);
  // `??` lets `isVisible={false}` keep the list closed. The picker's own state counts only if the
  // prop is missing.
  const isPickerOpen = isVisible ?? isOpenByItself;
  // Starts at the full height until the first measurement replaces it.
  const [availableHeight, setAvailableHeight] = useState(maxListHeight);
  const nodeId = useFloatingNodeId();
  const listRef = useRef<(HTMLElement | null)[]>([]);
  const footerRef = useRef<HTMLButtonElement>(null);
  const { activeIndex, setActiveIndex, setVirtualFocusEnabled, handleKeyDown } = useActiveRow(isPickerOpen);
  const [isActiveItemPressed, setIsActiveItemPressed] = useState(false);

  // Asking for the state the list is already in does nothing, so the parent isn't called for it.
  // With `isVisible` given, the call to the parent is the only effect on the list, and the parent
  // decides.
  const setPickerVisibility = (willOpen: boolean) => {
    if (willOpen === isPickerOpen) return;
    setIsOpenByItself(willOpen);
    if (willOpen) onOpen?.();
    else onClose?.();
  };

  // The list shrinks during a search and must not flip to the other side.
  const [keptPlacement, keepPlacement] = useState<Placement | null>(null);
  // `flip` takes part only until a side has been settled. After that the kept placement is
  // requested and `size` alone adapts the list to the space there.
  const { refs, floatingStyles, context, isPositioned } = useFloating({
    nodeId,
    open: isPickerOpen,
    onOpenChange: setPickerVisibility,
    placement: keptPlacement ?? placement,
    strategy: floatingStrategy,
    middleware: [
      offset(4),
      keptPlacement === null && flip({ padding: WINDOW_MARGIN }),
      shift({ padding: WINDOW_MARGIN }),
      size({
        padding: WINDOW_MARGIN,
        apply({ availableHeight, rects, elements }) {
          // Synchronous, so that the list is never painted taller than the available space.
          flushSync(() => setAvailableHeight(Math.min(availableHeight, maxListHeight)));
          if (fullWidth) elements.floating.style.width = `${rects.reference.width}px`;
        },
      }),
    ],
    // The trigger grows with the selection. Repositioning inside its resize callback would cause a ResizeObserver loop.
    whileElementsMounted: (...elements) => autoUpdate(...elements, { animationFrame: true }),
  });

  // `context.placement` is the side after flipping, but it is final only once the list has been
  // positioned. If "bottom-start" became "top-start", the latter is kept until the list closes;
  // null then lets the next opening choose again.
  const isPlaced = isPickerOpen && isPositioned;
  useEffect(() => keepPlacement(isPlaced ? context.placement : null), [isPlaced, context.placement]);

  const { outsidePress = true, ...dismissProps } = useDismissHookProps ?? {};
  // Tells the library whether a press should close the list. False leaves it open.
  function isOutsidePress(event: MouseEvent) {
    const label = event.target instanceof Element ? event.target.closest("label") : null;
    const trigger = refs.domReference.current;
    // The browser passes a click on a label on to its control. Closing on the press would make the
    // list vanish and open again at once.
    if (label?.control && trigger?.contains(label.control)) return false;
    const isOutside = typeof outsidePress === "function" ? outsidePress(event) : outsidePress;
    // The library takes a dialog for a third party's element and ignores presses in it, so the list would cover its buttons.
    const target = event.target as Node;
    // The trigger is left out because it handles its own clicks, and the list is checked below,
    // since it may be rendered outside the dialog.
    const isInOwnDialog = trigger?.closest('[aria-modal="true"]')?.contains(target) && !trigger.contains(target);
    if (isOutside && isInOwnDialog && !refs.floating.current?.contains(target)) setPickerVisibility(false);
    return isOutside;
  }

  // Also used on blur: if the focus moves while Enter is held down, the key is released elsewhere
  // and the row would stay pressed.
  const release = () => setIsActiveItemPressed(false);
  // Attached to both trigger and list, because the focus can be in either.
  const keyHandlers = {
    onKeyDown(event: KeyboardEvent) {
      if (event.key === "Enter" && !isComposing(event)) setIsActiveItemPressed(true);
      handleKeyDown(event);
    },
    onKeyUp: release,
    onBlur: release,
  };
  // With `toggle` off, a click on the open trigger, for instance to place the cursor in the search
  // text, doesn't close the list. The library's own keyboard handling is off because the picker
  // deals with keys itself.
  const interactions = useInteractions([
    useClick(context, { toggle: false, keyboardHandlers: false, ...useClickHookProps }),
    useDismiss(context, { ...dismissProps, outsidePress: isOutsidePress }),
    useRole(context, { role: "listbox" }),
    { reference: keyHandlers, floating: keyHandlers },
  ]);

  // `maxHeight` is the available space held between the two limits. With the defaults, 200 pixels
  // give 200, 500 give 296 and 90 give 120.
  return (
    <PickerFloatingContext
      value={{
        ...interactions,
        isPickerOpen,
        setPickerVisibility,
        refs,
        floatingStyles,
        context,
        nodeId,
        listRef,
        footerRef,
        activeIndex,
        setActiveIndex,
        setVirtualFocusEnabled,
        isActiveItemPressed,
        maxHeight: Math.max(Math.min(availableHeight, maxListHeight), minListHeight),
      }}
    >
      {children}
    </PickerFloatingContext>
  );
}

/**
 * Keeps the active row as an index while the real focus stays in the trigger. It goes by the
 * options that the search has left, so the index has to be checked or set anew whenever they
 * change.
 */
function useActiveRow(isPickerOpen: boolean) {
  const { options, searchPhrase, handleOnFilter, selected } = usePickerSelectionContext();
  const [storedIndex, setActiveIndex] = useState<number | null>(null);
  // Switching this off hides the active row without forgetting it, for example while the footer
  // has the focus. The same row is active again afterwards.
  const [isEnabled, setVirtualFocusEnabled] = useState(true);

  // Reset the state for the next opening.
  useEffect(() => {
    if (isPickerOpen) return;
    setVirtualFocusEnabled(true);
    setActiveIndex(null);
    handleOnFilter("");
  }, [isPickerOpen, handleOnFilter]);

  // While somebody searches, Enter takes the first match.
  const [last, setLast] = useState({ searchPhrase, count: options.length });
  // The count matters for results that arrive after the phrase. Without a phrase a change in
  // number leaves the active row alone.
  if (searchPhrase !== last.searchPhrase || (searchPhrase && options.length !== last.count)) {
    // Select-all is passed over, or Enter after a search would take all matches. For "an" in a
    // list that begins with select-all the result is 1, Banana. No match and an emptied phrase
    // both give null.
    const firstMatch = options.findIndex((option) => isChoosable(option) && option.key !== SELECT_ALL_KEY);
    setLast({ searchPhrase, count: options.length });
    setActiveIndex(searchPhrase && firstMatch >= 0 ? firstMatch : null);
  }
  // The options can shrink under a stored index: 3 is no longer valid in a list of 2, and reads as
  // no active row.
  const activeIndex = isEnabled && storedIndex !== null && storedIndex < options.length ? storedIndex : null;

  /** A single-choice list opens at the selected option. */
  function getStart(direction: 1 | -1) {
    // With two or more chosen there is no single place to start, so the answer is the same as for
    // none.
    const [choice, another] = selected;
    const at = another ? -1 : options.findIndex((option) => option.key === choice?.key && isChoosable(option));
    // One step outside the list: -1 going down, so the first step lands on 0, and the length going
    // up, so it lands on the last row.
    return at < 0 && direction < 0 ? options.length : at;
  }

  function handleKeyDown(event: KeyboardEvent) {
    const direction = DIRECTIONS[event.key];
    // `defaultPrevented` means that another handler has used the key, such as the footer's way
    // back. While a word is composed, the arrows belong to the input method.
    if (!direction || !isPickerOpen || event.defaultPrevented || isComposing(event)) return;
    // Keeps the cursor in the search text and the page from moving along.
    event.preventDefault();
    const from = activeIndex ?? getStart(direction);
    let next = from + direction;
    // Walks past rows that can't be reached, such as headers, and may run off either end.
    while (next >= 0 && next < options.length && !isReachable(options[next])) next += direction;
    // Off the end, the row stays where it was. If the start was itself outside the list, as with
    // no row active and none reachable, nothing changes.
    if (options[next]) setActiveIndex(next);
    else if (options[from]) setActiveIndex(from);
  }
  return { activeIndex, setActiveIndex, setVirtualFocusEnabled, handleKeyDown };
}
