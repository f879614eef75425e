import { type HTMLProps, useMemo, useState } from "react";
import { flushSync } from "react-dom";

type TriggerProps = HTMLProps<HTMLElement>;

interface DeferredFloating {
  isActive: boolean;
  /** The floating part came too late to notice the focus that it is there for. */
  isActivatedByFocus: boolean;
  triggerProps: TriggerProps;
  /** For the floating part: the properties that its trigger gets from now on. */
  bindTrigger: (props: TriggerProps) => void;
}

const UNBOUND: TriggerProps = {};

/** Spares a trigger its floating part until somebody points at it or reaches it by keyboard. */
export function useDeferredFloating(isActiveFromStart = false): DeferredFloating {
  const [activation, setActivation] = useState<"hover" | "focus" | null>(null);
  const [boundProps, bindTrigger] = useState(UNBOUND);
  const isActive = isActiveFromStart || activation !== null;

  const activators = useMemo(() => {
    // At once, so that the floating part is there for the rest of the same hover.
    const onHover = () => flushSync(() => setActivation("hover"));
    return {
      onPointerOverCapture: onHover,
      onMouseOverCapture: onHover,
      onFocusCapture: () => setActivation("focus"),
    };
  }, []);
  return {
    isActive,
    isActivatedByFocus: activation === "focus",
    triggerProps: isActive ? boundProps : activators,
    bindTrigger,
  };
}
