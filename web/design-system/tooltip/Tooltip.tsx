/*
 * Renders the trigger and holds back the floating half, with its positioning and listeners, until
 * useDeferredFloating reports it active. TooltipFloating then passes its reference props to
 * bindTrigger, while the trigger spreads the triggerProps of the same hook. The remaining options
 * go to TooltipFloating untouched.
 */
import type { ElementType } from "react";
import { classNames } from "../class-names";
import { useDeferredFloating } from "../floating/use-deferred-floating";
import { ExplainedContext } from "./explained-context";
import styles from "./Tooltip.module.css";
import { TooltipFloating } from "./TooltipFloating";
import type { TooltipProps } from "./tooltip.types";

/** A short text or small card beside its trigger. Only the trigger is mounted until it is hovered. */
export function Tooltip({
  triggerRenderer,
  triggerAs = "div",
  triggerClassName,
  focusableTrigger = false,
  ...options
}: TooltipProps) {
  // An explicit enabled flag beats triggerOnClick, as in useTooltipFloating: enabled false with
  // triggerOnClick true gives false.
  const isClickable = options.useClickHookProps?.enabled ?? options.triggerOnClick ?? false;
  // True when the tooltip is controlled open, points at another element or opens by click;
  // isVisible false alone doesn't count.
  const isNeeded = options.isVisible || Boolean(options.referenceElement) || isClickable;
  const { isActive, isActivatedByFocus, triggerProps, bindTrigger } = useDeferredFloating(isNeeded);
  const Trigger: ElementType = triggerAs;
  return (
    <>
      {triggerRenderer !== undefined && (
        <Trigger
          {...triggerProps}
          tabIndex={focusableTrigger ? 0 : undefined}
          data-testid="tooltip-trigger"
          className={classNames(focusableTrigger && styles["focusable-trigger"], triggerClassName)}
        >
          <ExplainedContext value={Boolean(options.children) && options.triggerOnHover !== false}>
            {typeof triggerRenderer === "function" ? triggerRenderer() : triggerRenderer}
          </ExplainedContext>
        </Trigger>
      )}
      {isActive && <TooltipFloating {...options} bindTrigger={bindTrigger} opensForFocus={isActivatedByFocus} />}
    </>
  );
}
