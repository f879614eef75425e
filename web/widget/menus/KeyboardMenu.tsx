/*
 * Renders a pop-up menu in which a highlight moves while the focus rests on the menu element.
 * `KeyboardMenu` creates one highlight model and shares it through context; items register
 * themselves there, and both keys and pointer change the highlighted id, which is announced as
 * `aria-activedescendant`. Choosing an item runs its `select`, which ends in `onSelect` unless the
 * item has a handler of its own. The menu cannot hide itself: `onClose` has to make the parent
 * unmount it.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, type KeyboardEvent, type ReactNode, type RefObject, useRef, useState } from "react";
import { isFocusFree, rememberFocus } from "@/design-system/focus/focus-return";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { useLatest } from "@/foundation/react/use-latest";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { findTabbables } from "../elements/behavior/keyboard-navigation";
import { useSubscription } from "../elements/behavior/observable";
import { REDUCED_MOTION } from "../elements/layout";
import { createHighlightModel, MenuContext, useItem } from "./highlight-model";

/**
 * Other keys give `undefined`, which `handleKeyDown` takes as "no step".
 */
const STEP_BY_KEY: Record<string, -1 | 1> = { ArrowUp: -1, ArrowLeft: -1, ArrowDown: 1, ArrowRight: 1 };

/**
 * With no `to` frame, it ends at the element's own opacity and scale.
 */
const popIn = keyframes({ from: { opacity: 0, scale: "0.96" } });

interface MenuPlacement {
  /** The menu is placed by the nearest positioned ancestor, which should be as large as its button. */
  placement?: "above" | "below";
  /** The edge that the menu shares with that ancestor. */
  align?: "start" | "end";
}

/**
 * The offset is measured from the ancestor's far edge: above a 40px button, the menu's bottom edge
 * sits 48px from the button's bottom. The inline insets follow the text direction, so "start" is
 * the right edge in right-to-left text.
 */
const Menu = styled.div<MenuPlacement>(({ theme, placement = "above", align = "start" }) => ({
  ...theme.typography.basic,
  position: "absolute",
  zIndex: 5,
  [placement === "above" ? "bottom" : "top"]: "calc(100% + 8px)",
  [align === "start" ? "insetInlineStart" : "insetInlineEnd"]: 0,
  width: "max-content",
  padding: 6,
  borderRadius: theme.borderRadius.xl,
  outline: "none",
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.xl}`,
  transformOrigin: placement === "above" ? "bottom" : "top",
  animation: `${popIn} 150ms ${theme.easings.quick}`,
  [REDUCED_MOTION]: { animation: "none" },
}));

interface KeyboardMenuProps extends Omit<ComponentProps<"div">, "onSelect">, MenuPlacement {
  onClose: () => void;
  onSelect: (value: string) => void;
  menuButtonRef: RefObject<HTMLElement | null>;
  isFullViewportEnabled?: boolean;
}

/** The widget's pop-up menu. It takes the focus when it mounts. */
export function KeyboardMenu({ onClose, onSelect, menuButtonRef, isFullViewportEnabled, ...props }: KeyboardMenuProps) {
  const menuRef = useRef<HTMLDivElement>(null);
  // Runs during the first render, before the mount effect moves the focus; later it would remember
  // the menu itself.
  const [before] = useState(rememberFocus);
  const latestSelect = useLatest(onSelect);
  // The model is created once, so it reaches `onSelect` through the ref; otherwise it would keep
  // calling the first render's handler.
  const [model] = useState(() => createHighlightModel((value) => latestSelect.current(value)));
  const highlightedId = useSubscription(model.highlightedId);

  useMountEffect(() => {
    menuRef.current?.focus({ preventScroll: true });
    // If the customer has already moved the focus to some other element, it stays there.
    return () => {
      // Space on its button would open it again.
      if (isFocusFree() || document.activeElement === menuButtonRef.current) before.giveBack();
    };
  });
  // The button toggles the menu by itself.
  useClickOutside([menuRef, menuButtonRef], onClose);

  const focusButton = () => menuButtonRef.current?.focus();

  // Escape returns to whatever had the focus before the menu opened, which need not be the button.
  function leave() {
    onClose();
    before.giveBack();
  }

  // Focuses what follows the button in tab order. The menu's own elements are skipped because it
  // may still be mounted at this point. For [link, button, field] the button's index is 1 and the
  // field gets the focus; if the button is last, it gets the focus itself, and if it is not found,
  // index -1 leads to the first element.
  function focusAfterButton() {
    const outside = findTabbables(document).filter((element) => !menuRef.current?.contains(element));
    const buttonIndex = menuButtonRef.current ? outside.indexOf(menuButtonRef.current) : -1;
    (outside[buttonIndex + 1] ?? menuButtonRef.current)?.focus();
  }

  // Handles keys pressed while the menu element itself has the focus. The browser's default is
  // prevented for all of them, so Tab has to move the focus by hand.
  function handleMenuKey(event: KeyboardEvent) {
    event.preventDefault();
    model.isKeyboardEventRef.current = true;
    const item = model.getHighlightedItem();
    // The order of the branches matters: Space selects before it could count as typed text, and
    // Enter closes the menu only for an item that does not keep it open. Without a highlighted
    // item, Enter falls through to the type-ahead, which ignores key names longer than one
    // character.
    if (event.key === "Home" || event.key === "End") model.setHighlightedItem(event.key === "Home" ? 0 : -1);
    else if (event.key === " " || (event.key === "Enter" && item?.keepsMenuOpen)) item?.select();
    else if (event.key === "Enter" && item) {
      // The focus moves before `select` runs, so that anything `select` focuses keeps it.
      focusButton();
      item.select();
      onClose();
    } else if (event.key === "Tab") {
      onClose();
      // In the full viewport, Shift+Tab moves on past the button just as Tab does.
      if (event.shiftKey && !isFullViewportEnabled) focusButton();
      else focusAfterButton();
    } else model.highlightItemByString(event);
  }

  // Escape and the arrows work from anywhere in the menu, also from a field inside an item. The
  // other keys count only on the menu element, so text typed into such a field never reaches the
  // type-ahead.
  function handleKeyDown(event: KeyboardEvent) {
    const step = STEP_BY_KEY[event.key];
    // Inside a field, the horizontal arrows move the caret.
    const movesCaret = event.target instanceof HTMLInputElement && /Left|Right/.test(event.key);
    if (event.key === "Escape") {
      event.stopPropagation();
      leave();
    } else if (step && !movesCaret) {
      event.preventDefault();
      // Takes the focus back from a field inside an item, so that the next key goes to the menu.
      menuRef.current?.focus();
      model.isKeyboardEventRef.current = true;
      model.moveHighlightedItem(step);
    } else if (event.target === event.currentTarget) {
      event.stopPropagation();
      handleMenuKey(event);
    } else if (event.target instanceof HTMLButtonElement && event.key === "Tab" && event.shiftKey) {
      // Shift+Tab on a button inside an item runs that item's `select` in place of the usual step
      // back.
      event.preventDefault();
      model.getHighlightedItem()?.select();
    }
  }

  return (
    <MenuContext value={model}>
      <Menu
        ref={menuRef}
        role="menu"
        tabIndex={-1}
        aria-activedescendant={highlightedId ?? undefined}
        onKeyDown={handleKeyDown}
        {...props}
      />
    </MenuContext>
  );
}

export const MenuRow = styled.div<{ isHighlighted: boolean }>(({ theme, isHighlighted }) => ({
  display: "flex",
  alignItems: "center",
  gap: 10,
  padding: "8px 12px 8px 10px",
  borderRadius: 10,
  background: isHighlighted ? theme.colors.surfaceVariant : "transparent",
  cursor: "pointer",
  userSelect: "none",
  '&[aria-disabled="true"]': { color: theme.colors.tertiaryTextColor, cursor: "not-allowed" },
}));

interface KeyboardMenuItemProps extends Omit<ComponentProps<"div">, "children"> {
  /** What typing ahead matches. */
  text: string;
  value: string;
  /**
   * The item can still be highlighted, but `select` does nothing.
   */
  disabled?: boolean;
  children: ReactNode | ((state: { highlighted: boolean }) => ReactNode);
}

/**
 * `props` is spread last, so a handler from the caller replaces the one in `itemProps`. An `id`
 * passed here would no longer match the one the model announces.
 */
export function KeyboardMenuItem({ text, value, disabled, children, ...props }: KeyboardMenuItemProps) {
  const elementRef = useRef<HTMLDivElement>(null);
  const { highlighted, select, itemProps } = useItem({ elementRef, text, value, disabled });
  return (
    <MenuRow
      ref={elementRef}
      isHighlighted={highlighted}
      aria-disabled={disabled || undefined}
      onClick={select}
      {...itemProps}
      {...props}
    >
      {typeof children === "function" ? children({ highlighted }) : children}
    </MenuRow>
  );
}
