/*
 * Renders a trigger and a popover with a list of entries, and keeps the open state itself or takes
 * it from the caller. The trigger, the popover, clicks and Tab all ask for a change through
 * setOpen, which drops repeated requests. An entry's click runs its own handler first and then
 * bubbles to the list, which closes the menu unless the entry prevented the default or called
 * keepOpen. Opening moves the focus into the list, where the arrow keys go round and Tab leads
 * back to the trigger's place in the page.
 */
import type { Placement } from "@floating-ui/react";
import {
  type CSSProperties,
  createContext,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useCallback,
  useId,
  useRef,
  useState,
} from "react";
import { noop } from "@/foundation/async/noop";
import { lastPress } from "@/foundation/react/use-value-at-rest";
import { classNames } from "../class-names";
import { getFirstControl, getTabbable } from "../focus/tabbable";
import { usePreferReducedMotions } from "../motion/use-prefer-reduced-motions";
import { Popover } from "../popover/Popover";
import styles from "./RichMenu.module.css";

/**
 * To be spread on a button as a whole: the keyboard handling focuses the trigger through the ref,
 * and without it Tab would continue from the portal.
 */
export interface RichMenuTriggerProps {
  ref: Ref<HTMLButtonElement>;
  id: string;
  "aria-controls": string;
  "aria-expanded": boolean;
  "aria-haspopup": "menu";
  onClick: () => void;
}

export interface RichMenuProps {
  ariaLabel: string;
  triggerRenderer: (props: RichMenuTriggerProps) => ReactNode;
  triggerId?: string;
  placement?: Placement;
  defaultOpen?: boolean;
  /** Controls the open state. */
  isOpen?: boolean;
  /**
   * Like onClose, called in controlled use too, where it is the caller who must then change
   * isOpen.
   */
  onOpen?: () => void;
  onClose?: () => void;
  /** Extra styles of the hidden state. */
  transitionOptions?: (placement: Placement) => CSSProperties;
  /**
   * Goes to the popover; aria-controls refers to the list, which has an id of its own.
   */
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
  children: ReactNode;
}

const DURATION = 200;
const WIDTH = 280;
/**
 * By the side the menu is on, a shift of 8px towards the trigger: a menu above it starts 8px lower
 * and rises into place.
 */
const OFFSETS = { top: "0 8px", bottom: "0 -8px", left: "8px 0", right: "-8px 0" };
const ARROW_STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };

/** `keepOpen` keeps the click in progress from closing the menu. */
export const RichMenuContext = createContext({ keepOpen: noop });

/** A popover menu whose entries may hold switches and other controls. */
export function RichMenu({
  ariaLabel,
  triggerRenderer,
  triggerId,
  placement = "right-end",
  defaultOpen = false,
  isOpen: controlledIsOpen,
  onOpen,
  onClose,
  transitionOptions,
  className,
  children,
  ...popover
}: RichMenuProps) {
  const uid = useId();
  const listId = `rich-menu-${uid}`;
  const triggerRef = useRef<HTMLButtonElement>(null);
  const [ownIsOpen, setOwnIsOpen] = useState(defaultOpen);
  const isOpen = controlledIsOpen ?? ownIsOpen;
  // The state asked for in the current turn, which isOpen doesn't show until the next render;
  // undefined when nothing is pending.
  const pendingOpen = useRef<boolean>(undefined);
  const keepOpenRequested = useRef(false);
  // Kept in state so that the context value stays the same object and a render of the menu alone
  // doesn't update its consumers.
  const [context] = useState(() => ({
    keepOpen() {
      keepOpenRequested.current = true;
    },
  }));

  /** Two requests for the same state within one turn notify the caller once. */
  function setOpen(willBeOpen: boolean): void {
    // If the menu is open, a first request to close passes since false differs from true; a second
    // compares false with the pending false and ends here.
    if (willBeOpen === (pendingOpen.current ?? isOpen)) return;
    pendingOpen.current = willBeOpen;
    queueMicrotask(() => {
      pendingOpen.current = undefined;
    });
    setOwnIsOpen(willBeOpen);
    (willBeOpen ? onOpen : onClose)?.();
  }

  // Receives clicks from anywhere in the list, so one on a group's label closes the menu as well.
  function handleClick(event: MouseEvent): void {
    if (!event.defaultPrevented && !keepOpenRequested.current) setOpen(false);
    // Reset after every click, or one keepOpen would also hold the menu open at the next entry.
    keepOpenRequested.current = false;
  }

  // Called again when the menu is opened again while it closes.
  const attachMenu = useCallback(
    (menu: HTMLElement | null) => {
      // The ref also runs when isOpen turns false, while the list is still mounted; a closing menu
      // must not take the focus back.
      if (!isOpen) return;
      // Nobody has chosen an entry of a menu that a click has opened.
      (lastPress.isOnClicked ? menu : getFirstControl(menu))?.focus({ preventScroll: true });
    },
    [isOpen],
  );

  function handleKeyDown(event: KeyboardEvent<HTMLElement>): void {
    const stops = getTabbable(event.currentTarget);
    const index = stops.indexOf(event.target as HTMLElement);
    const step = ARROW_STEPS[event.key];
    if (step) {
      event.preventDefault();
      // With the focus on the list itself the index is -1. ArrowDown then gets 0, but ArrowUp
      // would get -2, the last entry but one; starting from 0 gives -1, the last.
      const from = index === -1 && step === -1 ? 0 : index;
      // With three entries, down from the last is 3 % 3 = 0, and up from the first is -1, which
      // at() counts from the end. Without entries the index is NaN and nothing is focused.
      stops.at((from + step) % stops.length)?.focus();
    } else if (event.key === "Tab" && (event.shiftKey ? index <= 0 : index === stops.length - 1)) {
      // The menu is in a portal; with the focus on the trigger, the browser's Tab continues from there.
      triggerRef.current?.focus();
      // Shift+Tab stops at the trigger with the menu open. A forward Tab keeps its default, which
      // moves on from the trigger.
      if (event.shiftKey) event.preventDefault();
      else setOpen(false);
    }
  }

  const getHiddenStyle = ({ side, placement }: { side: keyof typeof OFFSETS; placement: Placement }) => ({
    opacity: 0,
    width: WIDTH,
    translate: OFFSETS[side],
    ...transitionOptions?.(placement),
  });

  return (
    <Popover
      {...popover}
      portal
      disableFocusGuards
      disableInitialFocus
      offsetSize={12}
      placement={placement}
      flipOptions={{ fallbackAxisSideDirection: "start" }}
      ariaLabel={ariaLabel}
      className={classNames(styles.menu, className)}
      isVisible={isOpen}
      onClose={() => setOpen(false)}
      useClickHookProps={{ enabled: false }}
      transitionOptions={{
        duration: usePreferReducedMotions() ? 0 : DURATION,
        initial: getHiddenStyle,
        open: { opacity: 1, width: WIDTH, translate: "0 0" },
        close: (position) => ({ ...getHiddenStyle(position), animation: "none", pointerEvents: "none" }),
      }}
      triggerRenderer={triggerRenderer({
        ref: triggerRef,
        id: triggerId ?? `rich-menu-trigger-${uid}`,
        "aria-controls": listId,
        "aria-expanded": isOpen,
        "aria-haspopup": "menu",
        onClick: () => setOpen(!isOpen),
      })}
    >
      <div
        ref={attachMenu}
        id={listId}
        role="menu"
        tabIndex={-1}
        aria-label={ariaLabel}
        className={styles.list}
        onClick={handleClick}
        onKeyDown={handleKeyDown}
      >
        <RichMenuContext value={context}>{children}</RichMenuContext>
      </div>
    </Popover>
  );
}
