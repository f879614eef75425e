/*
 * Builds the floating part of a menu. The positioning hook yields the props that open it, and
 * these go back to the trigger's wrapper through bindTrigger, because another component renders
 * that wrapper. Two contexts surround the list: one gives the items their selection, focus and
 * click handling, the other lets a submenu reach the menu around it. A closing request starts at
 * the menu that was used and is passed up from submenu to parent.
 */
import { FloatingNode, useMergeRefs } from "@floating-ui/react";
import {
  type HTMLProps,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type RefObject,
  useCallback,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { classNames } from "../class-names";
import { FloatingPortal } from "../floating/FloatingPortal";
import { FloatingRefProvider } from "../floating/FloatingRef";
import { useFocusReturn } from "../focus/focus-return";
import styles from "./ActionMenu.module.css";
import type { ActionMenuOption, ActionMenuProps } from "./action-menu.types";
import { ActionMenuContext } from "./action-menu-context";
import { ParentMenuContext, useParentMenu } from "./parent-menu-context";
import { useActionMenuFloating } from "./use-action-menu-floating";
import { useActionMenuFocusReturn } from "./use-action-menu-focus-return";
import type { ChangeRequest, useActionMenuState } from "./use-action-menu-state";
import { useMenuKeyboardNavigation } from "./use-menu-keyboard-navigation";

export interface ActionMenuNodeProps extends ActionMenuProps {
  isSubmenu?: boolean;
  loading?: boolean;
  /**
   * Takes the place of the list, so that `children` isn't rendered.
   */
  submenu?: ReactNode;
  /** The entries of the list. */
  children: ReactNode;
}

/**
 * What a source supplies later; the node spreads it after its own props, so it wins over them.
 */
export type ActionMenuContent = Pick<ActionMenuNodeProps, "options" | "children">;

interface ActionMenuFloatingProps extends ActionMenuNodeProps {
  menuId: string;
  state: ReturnType<typeof useActionMenuState>;
  triggerRef: RefObject<HTMLDivElement | null>;
  bindTrigger: (props: HTMLProps<HTMLDivElement>) => void;
  onOpenChange: ChangeRequest;
}

/** The trigger can go away together with its menu, like the chip of a filter that got no value. */
function FocusReturn() {
  useFocusReturn();
  return null;
}

/** A menu's list, with its positioning and its keyboard handling. */
export function ActionMenuFloating({
  options,
  menuId,
  state,
  triggerRef,
  bindTrigger,
  onOpenChange,
  placement,
  flipOptions,
  floatingStrategy,
  portal = false,
  portalProps,
  listFullWidth,
  selectedOptions,
  keepOpenOnClick = false,
  keepFocusInTrigger = false,
  footer,
  listRef,
  className,
  style,
  "aria-label": label,
  "data-testid": testId,
  isSubmenu = false,
  submenu,
  children,
}: ActionMenuFloatingProps) {
  const parent = useParentMenu();
  const menuRef = useRef<HTMLUListElement>(null);
  const indexRef = useRef(-1);
  const [focusedKey, setFocusedKey] = useState<string>();

  const { isOpen, openedViaHover, closeReason } = state;
  const floating = useActionMenuFloating({
    placement,
    flipOptions,
    floatingStrategy,
    listFullWidth,
    isOpen,
    isSubmenu,
    openedViaHover,
    onOpenChange,
  });
  const { refs, getReferenceProps } = floating;
  // Not the state's own function, which wouldn't cancel an opening on hover that is still to come.
  const requestChange = floating.context.onOpenChange;
  // Positions are measured against the trigger's wrapper, so it is registered before the browser
  // paints.
  useLayoutEffect(() => refs.setReference(triggerRef.current), [refs, triggerRef]);
  // This sets state in the node, which renders this component again. Without the dependency list,
  // each render would bind a new object and start another one, without end.
  useLayoutEffect(() => bindTrigger(getReferenceProps()), [bindTrigger, getReferenceProps]);
  useActionMenuFocusReturn({
    triggerRef,
    listRef: refs.floating,
    isOpen,
    openedViaHover,
    isSubmenu,
    closeReason,
    requestChange,
  });
  const attachList = useMergeRefs([refs.setFloating, listRef]);

  // The click bubbles from the item to the wrapper around the submenu's trigger, which opens the
  // submenu. A focused item without a submenu is left alone, so this can't set off its action.
  const openFocusedSubmenu = useCallback((focused: Element | null) => {
    if (focused?.getAttribute("aria-haspopup") === "menu" && focused instanceof HTMLElement) focused.click();
  }, []);
  useMenuKeyboardNavigation({
    // Only then has the list its height, and can scroll to the checked item.
    currentlyVisible: isOpen && floating.context.isPositioned,
    indexRef,
    listRef: menuRef,
    autoFocusOnOpen: !openedViaHover && !keepFocusInTrigger,
    onSubmenuOpen: openFocusedSubmenu,
    onSubmenuClose: isSubmenu ? () => requestChange(false, undefined, "click") : undefined,
  });

  // Inherited downwards: with keepOpenOnClick on the root, a click in a submenu of a submenu
  // leaves all three menus open.
  const keepsOpen = keepOpenOnClick || (isSubmenu && parent.keepsOpen);
  // Works its way up: a click two levels down asks that menu to close, then its parent, then the
  // root, where isSubmenu is false and the chain ends.
  const closeAll = useCallback(
    (event: Event) => {
      requestChange(false, event, "click");
      if (isSubmenu) parent.closeAll(event);
    },
    [requestChange, isSubmenu, parent],
  );
  // Until an item has been focused, Tab reaches the first option that isn't a header, even a
  // disabled one: for a header followed by "a" and "b" that is "a". After that it reaches the item
  // focused last.
  const menu = useMemo(
    () => ({
      selectedOptions,
      reachableKey: focusedKey ?? options.find((option) => !option.groupHeader)?.key,
      onItemFocus: setFocusedKey,
      onItemClick(option: ActionMenuOption, event: MouseEvent<HTMLElement>) {
        option.onClick?.(event);
        if (!keepsOpen) closeAll(event.nativeEvent);
      },
    }),
    [selectedOptions, focusedKey, options, keepsOpen, closeAll],
  );
  // Submenus have `parent` among the dependencies of their own closeAll, so a new object on each
  // render would undo their memoization too.
  const asParent = useMemo(() => ({ closeAll, keepsOpen }), [closeAll, keepsOpen]);

  // Applies to the menu and its items, whose roles start with "menu"; a text field in the footer
  // keeps its usual Tab. The default action isn't prevented, so the browser moves on from the
  // element focused here. From a submenu, the event also bubbles through the React tree to the
  // lists above, portals included, and each moves the focus to its own trigger.
  const leaveByTab = (event: KeyboardEvent) => {
    if (event.key !== "Tab" || !(event.target instanceof HTMLElement) || !event.target.matches('[role^="menu"]'))
      return;
    // From the trigger, Tab goes on as if the menu had not been there.
    triggerRef.current?.querySelector<HTMLElement>("button, a, [tabindex]")?.focus();
    closeAll(event.nativeEvent);
  };

  // Stays mounted through the closing transition. The order of the styles matters: the caller's
  // may override position and maximum height, but not the transition.
  const list = floating.isMounted && (
    <div
      {...floating.getFloatingProps({ onKeyDown: leaveByTab })}
      ref={attachList}
      className={classNames(styles["action-menu"], className)}
      style={{
        ...floating.floatingStyles,
        maxHeight: floating.maxHeight,
        ...style,
        ...floating.transitionStyles,
      }}
    >
      <FloatingRefProvider floatingRef={refs.floating}>
        {!isSubmenu && <FocusReturn />}
        <ParentMenuContext value={asParent}>
          <ActionMenuContext value={menu}>
            {submenu ?? (
              <ul
                ref={menuRef}
                id={menuId}
                // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a menu is a list of its items.
                role="menu"
                tabIndex={-1}
                aria-label={label}
                data-testid={testId}
                className={styles["action-menu__list"]}
              >
                {children}
              </ul>
            )}
            {footer && <div className={styles["action-menu__footer"]}>{footer}</div>}
          </ActionMenuContext>
        </ParentMenuContext>
      </FloatingRefProvider>
    </div>
  );

  // The node is rendered even while the list is closed. Submenus find it as their parent through
  // context, which a portal doesn't interrupt.
  return (
    <FloatingNode id={floating.nodeId}>
      {portal && list ? <FloatingPortal {...portalProps}>{list}</FloatingPortal> : list}
    </FloatingNode>
  );
}
