import type { ElementType } from "react";
import { useDeferredFloating } from "../floating/use-deferred-floating";
import { TooltipFloating } from "./TooltipFloating";
import type { TooltipProps } from "./tooltip.types";

/** A short text or small card beside its trigger. Only the trigger is mounted until it is hovered. */
export function Tooltip({ triggerRenderer, triggerAs = "div", triggerClassName, ...options }: TooltipProps) {
  const isClickable = options.useClickHookProps?.enabled ?? options.triggerOnClick ?? false;
  const isNeeded = options.isVisible || Boolean(options.referenceElement) || isClickable;
  const { isActive, isActivatedByFocus, triggerProps, bindTrigger } = useDeferredFloating(isNeeded);
  const Trigger: ElementType = triggerAs;
  return (
    <>
      {triggerRenderer !== undefined && (
        <Trigger {...triggerProps} data-testid="tooltip-trigger" className={triggerClassName}>
          {typeof triggerRenderer === "function" ? triggerRenderer() : triggerRenderer}
        </Trigger>
      )}
      {isActive && <TooltipFloating {...options} bindTrigger={bindTrigger} opensForFocus={isActivatedByFocus} />}
    </>
  );
}
