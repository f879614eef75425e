/*
 * Renders a trigger and, once opened, a non-modal dialog panel beside it, inline or in a portal.
 * Open state, position and event props come from usePopoverFloating; the code here wires them to
 * the elements. Popover provides a floating tree at the outermost level, and PopoverNode registers
 * itself in that tree, so it has to render below it. Opening hands the trigger element over as the
 * reference, the measured height then limits the panel, and FocusReturn, mounted inside the panel,
 * names the candidates for getting the focus back.
 */
import { FloatingFocusManager, FloatingNode, FloatingTree, useFloatingParentNodeId } from "@floating-ui/react";
import { type CSSProperties, type ReactNode, type RefObject, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "../class-names";
import { FloatingPortal, type FloatingPortalProps } from "../floating/FloatingPortal";
import { FloatingRefProvider } from "../floating/FloatingRef";
import { useFocusReturn } from "../focus/focus-return";
import { getFirstControl } from "../focus/tabbable";
import { Text } from "../text/Text";
import { HideTooltipsContext } from "../tooltip/hide-tooltips-context";
import styles from "./Popover.module.css";
import { type PopoverFloatingOptions, usePopoverFloating } from "./use-popover-floating";

/**
 * Options that PopoverNode doesn't take out by name go on to usePopoverFloating.
 */
export interface PopoverProps extends PopoverFloatingOptions {
  triggerRenderer?: ReactNode | (() => ReactNode);
  triggerClassName?: string;
  children?: ReactNode;
  returnFocus?: boolean;
  /**
   * Also stops a portalled panel from preserving the tab order, whatever portalProps says.
   */
  disableFocusGuards?: boolean;
  disableInitialFocus?: boolean;
  portal?: boolean;
  /**
   * Has no effect unless portal is set.
   */
  portalProps?: Omit<FloatingPortalProps, "children" | "root">;
  /** In pixels. It never grows past the space between trigger and window. */
  maxHeight?: number;
  ariaLabel?: string;
  ariaLabelledBy?: string;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

/**
 * FloatingFocusManager leaves the focus where it is when it gets a negative index.
 */
const NO_INITIAL_FOCUS = -1;

/** A panel that a click on its trigger opens. It scrolls where the window has no room for it. */
export function Popover(props: PopoverProps) {
  // A parent node means that a floating tree exists already. A second tree would cut this popover
  // off from its parent, which needs the shared one to know its open children.
  const isNested = useFloatingParentNodeId() !== null;
  if (isNested) return <PopoverNode {...props} />;
  return (
    <FloatingTree>
      <PopoverNode {...props} />
    </FloatingTree>
  );
}

/** A shortcut or another control may have opened the panel, and the trigger can hold several buttons. */
function FocusReturn({ trigger, isEnabled }: { trigger: RefObject<Element | null>; isEnabled: boolean }) {
  // Puts the trigger second, right behind the first candidate and ahead of the other openers. When
  // disabled, the list is empty and names nothing to return to.
  useFocusReturn(([focused, ...openers]) => (isEnabled ? [focused, trigger.current, ...openers] : []));
  return null;
}

function PopoverNode({
  triggerRenderer,
  triggerClassName,
  children,
  returnFocus = true,
  disableFocusGuards = false,
  disableInitialFocus = false,
  portal = false,
  portalProps,
  maxHeight = Number.POSITIVE_INFINITY,
  ariaLabel,
  ariaLabelledBy,
  id,
  className,
  style,
  "data-testid": testId = "popover-content",
  ...options
}: PopoverProps) {
  const floating = usePopoverFloating(options);
  const { nodeId, refs, context, floatingStyles, transitionStyles, availableHeight } = floating;
  const trigger = useRef<HTMLDivElement>(null);
  // Only now, since it renders the popover once more.
  useLayoutEffect(() => {
    if (context.open) refs.setReference(trigger.current);
  }, [context.open, refs]);
  // The caller's limit and the measured space both hold: 400 with 188 pixels free gives 188.
  // Without a limit the result is infinite until the first measurement, and the style then gets no
  // maxHeight.
  const height = Math.min(maxHeight, availableHeight);
  // The open state is announced by the trigger's own control.
  const {
    "aria-expanded": _expanded,
    "aria-haspopup": _popup,
    ...referenceProps
  } = floating.getReferenceProps() as Record<string, unknown>;

  // Read once the content is there. Without a control, the panel itself gets the focus.
  const [firstControl] = useState(() => ({
    // A getter, so that the lookup runs when the focus manager asks and not during render, when
    // the panel may not exist yet. The state keeps the same ref-like object over all renders.
    get current() {
      return getFirstControl(refs.floating.current) ?? null;
    },
  }));

  // isMounted outlasts the open state during the closing transition. The focus manager's own
  // returnFocus is off because FocusReturn takes care of that.
  const panel = floating.isMounted && (
    <FloatingFocusManager
      context={context}
      modal={false}
      guards={!disableFocusGuards}
      returnFocus={false}
      initialFocus={disableInitialFocus ? NO_INITIAL_FOCUS : firstControl}
    >
      <div
        {...floating.getFloatingProps()}
        role="dialog"
        ref={refs.setFloating}
        className={styles.popover__wrapper}
        style={floatingStyles}
        aria-label={ariaLabel}
        aria-labelledby={ariaLabelledBy}
      >
        <FloatingRefProvider floatingRef={refs.floating}>
          <FocusReturn trigger={refs.domReference} isEnabled={returnFocus} />
          <div
            id={id}
            className={classNames(styles.popover, className)}
            data-testid={testId}
            style={{
              ...style,
              maxHeight: Number.isFinite(height) ? height : undefined,
              ...transitionStyles,
            }}
          >
            {typeof children === "string" ? <Text as="div">{children}</Text> : children}
          </div>
        </FloatingRefProvider>
      </div>
    </FloatingFocusManager>
  );

  // The trigger's wrapper is rendered whether the panel is open or not. FloatingNode surrounds the
  // panel, so that a popover among the children finds this one as its parent. Without a panel, no
  // portal is created either.
  return (
    <>
      <div {...referenceProps} ref={trigger} className={triggerClassName} data-testid="popover-trigger-button">
        <HideTooltipsContext value={context.open}>
          {typeof triggerRenderer === "function" ? triggerRenderer() : triggerRenderer}
        </HideTooltipsContext>
      </div>
      <FloatingNode id={nodeId}>
        {portal && panel ? (
          <FloatingPortal
            {...portalProps}
            preserveTabOrder={!disableFocusGuards && (portalProps?.preserveTabOrder ?? true)}
          >
            {panel}
          </FloatingPortal>
        ) : (
          panel
        )}
      </FloatingNode>
    </>
  );
}
