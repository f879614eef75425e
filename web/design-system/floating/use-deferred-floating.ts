import { type HTMLProps, useMemo, useState } from "react";
import { flushSync } from "react-dom";

type TriggerProps = HTMLProps<HTMLElement>;

interface DeferredFloating {
  isActive: boolean;
  /** The floating part mounted after the focus event that activated it. */
  isActivatedByFocus: boolean;
  triggerProps: TriggerProps;
  /** Lets the floating part pass props to its trigger. */
  bindTrigger: (props: TriggerProps) => void;
}

const UNBOUND: TriggerProps = {};

/** Defers mounting a trigger's floating part until the trigger is hovered or focused, or `isNeeded` is true once. */
export function useDeferredFloating(isNeeded = false): DeferredFloating {
  const [activation, setActivation] = useState<"hover" | "focus" | "needed" | null>(isNeeded ? "needed" : null);
  if (isNeeded && !activation) setActivation("needed");
  const [boundProps, bindTrigger] = useState(UNBOUND);
  const isActive = activation !== null;

  const activators = useMemo(() => {
    // Synchronous, so that the floating part receives the remaining events of this hover.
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
