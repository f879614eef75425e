/*
 * Shows a bar of actions next to its content while the pointer or keyboard focus is there, or as
 * `actionsVisible` dictates. The outer component renders the content, gives it a Tab stop if it
 * has none, and tracks focus; the bar and its hover logic mount only once `useDeferredFloating`
 * reports that they are active. `ActionsBar` then takes the wrapper as its reference element and
 * hands its hover handlers back through `bindTrigger`, so a child ends up driving the element
 * around it.
 */
import { type Placement, safePolygon, useFloating, useHover, useInteractions, useMergeRefs } from "@floating-ui/react";
import {
  type CSSProperties,
  type HTMLProps,
  type ReactNode,
  type RefObject,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { classNames } from "../class-names";
import { useDeferredFloating } from "../floating/use-deferred-floating";
import { FloatingActions } from "../floating-actions/FloatingActions";
import { isInsideFloatingActions } from "../floating-actions/is-inside-floating-actions";
import { hasFocusable } from "../focus/tabbable";
import { useFocusWithin } from "../interaction/use-focus-within";
import styles from "./InlineActions.module.css";

export interface InlineActionsProps {
  children?: ReactNode;
  /** Shown beside the content on hover or keyboard focus. */
  actions?: ReactNode;
  placement?: Placement;
  /** Controls the actions' visibility. */
  actionsVisible?: boolean;
  /**
   * Reports hover, not keyboard focus. While `actionsVisible` is set, hover isn't tracked.
   */
  onHoverChange?: (isHovered: boolean) => void;
  actionsWrapperClassName?: string;
  customRootRef?: RefObject<HTMLElement | null>;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

export function InlineActions({
  children,
  actions,
  placement = "right",
  actionsVisible,
  onHoverChange,
  actionsWrapperClassName,
  customRootRef,
  "data-testid": testId = "inline-actions",
  className,
  ...box
}: InlineActionsProps) {
  const contentRef = useRef<HTMLDivElement>(null);
  const barRef = useRef<HTMLDivElement | null>(null);
  const wrapperRef = useRef<HTMLDivElement>(null);
  // False counts as controlled too: it keeps the actions hidden, whereas undefined leaves them to
  // hover and focus.
  const isControlled = actionsVisible !== undefined;

  const { isActive, triggerProps, bindTrigger } = useDeferredFloating(actionsVisible);

  // Text alone can't take focus, and its actions would be out of reach for the keyboard.
  useLayoutEffect(() => {
    // Content with a focusable element of its own, such as the value in `InlineEdit`, already
    // gives the keyboard a way in; a second stop on the wrapper would be superfluous.
    const needsFocus = actions && !isControlled && !hasFocusable(contentRef.current);
    // A state would render each row of a list twice.
    if (needsFocus) wrapperRef.current?.setAttribute("tabindex", "0");
    else wrapperRef.current?.removeAttribute("tabindex");
  }, [actions, isControlled]);

  // Focus inside the bar has to count as well: where the bar isn't a DOM descendant of the
  // wrapper, moving into an action would otherwise hide it.
  const { isFocusWithin, focusHandlers } = useFocusWithin(
    (target) => wrapperRef.current?.contains(target) || isInsideFloatingActions(barRef.current, target),
  );
  return (
    <div
      {...triggerProps}
      {...box}
      ref={wrapperRef}
      data-testid={testId}
      className={classNames(styles["inline-actions"], className)}
      {...focusHandlers}
    >
      <div ref={contentRef}>{children}</div>
      {isActive && (
        <ActionsBar
          {...{ actions, placement, actionsVisible, onHoverChange, actionsWrapperClassName, customRootRef }}
          {...{ isFocusWithin, wrapperRef, barRef, bindTrigger }}
        />
      )}
    </div>
  );
}

interface ActionsBarProps extends InlineActionsProps {
  isFocusWithin: boolean;
  wrapperRef: RefObject<HTMLElement | null>;
  barRef: RefObject<HTMLDivElement | null>;
  bindTrigger: (props: HTMLProps<HTMLElement>) => void;
}

/** Mounted on the first hover or focus: a table or a details column has dozens of rows with actions. */
function ActionsBar({
  actions,
  placement,
  actionsVisible,
  onHoverChange,
  actionsWrapperClassName,
  customRootRef,
  isFocusWithin,
  wrapperRef,
  barRef,
  bindTrigger,
}: ActionsBarProps) {
  const [isHovered, setIsHovered] = useState(false);
  // The last hover state reported. A ref changes at once, so a repeated call before the next
  // render is dropped and `onHoverChange` gets strictly alternating values.
  const wasHovered = useRef(false);
  const { refs, context } = useFloating({
    open: isHovered,
    onOpenChange(willShow) {
      if (willShow === wasHovered.current) return;
      wasHovered.current = willShow;
      setIsHovered(willShow);
      onHoverChange?.(willShow);
    },
  });
  const attachBar = useMergeRefs<HTMLDivElement>([refs.setFloating, barRef]);
  // `safePolygon` keeps the hover alive while the pointer travels from the content to the bar. To
  // the right the bar opens at once, elsewhere after 100 ms.
  const { getReferenceProps } = useInteractions([
    useHover(context, {
      enabled: actionsVisible === undefined,
      delay: { open: placement === "right" ? 0 : 100, close: 0 },
      handleClose: safePolygon({ requireIntent: false }),
      move: false,
    }),
  ]);
  // The wrapper belongs to the parent, so it is registered here by hand. Until then `domReference`
  // is null, and the bar has no anchor.
  useLayoutEffect(() => refs.setReference(wrapperRef.current), [refs, wrapperRef]);
  useLayoutEffect(() => bindTrigger(getReferenceProps()), [bindTrigger, getReferenceProps]);

  // A controlled value wins even when it is false, which `||` would ignore.
  const isVisible = actionsVisible ?? (isHovered || isFocusWithin);
  // Comes after the hooks, whose order must not change when actions come and go. Hover is
  // therefore reported even without actions.
  if (!actions) return null;
  return (
    <FloatingActions
      anchor={isVisible ? context.elements.domReference : null}
      label="Actions"
      placement={placement}
      edgeSpacing="spacing-0"
      hideWhenClipped={false}
      mask={false}
      animation="fade"
      barPortalRoot={customRootRef?.current}
      className={styles["inline-actions__positioner"]}
      barClassName={actionsWrapperClassName}
      data-testid="inline-actions-content"
      ref={attachBar}
    >
      {actions}
    </FloatingActions>
  );
}
