import type { ElementType } from "react";
import { useDeferredFloating } from "../floating/use-deferred-floating";
import { ExplainedContext } from "./explained-context";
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
          <ExplainedContext value={Boolean(options.children) && options.triggerOnHover !== false}>
            {typeof triggerRenderer === "function" ? triggerRenderer() : triggerRenderer}
          </ExplainedContext>
        </Trigger>
      )}
      {isActive && <TooltipFloating {...options} bindTrigger={bindTrigger} opensForFocus={isActivatedByFocus} />}
    </>
  );
}
