import { useRef } from "react";

/** Handlers that notify when an element becomes hovered or focused, and when it is neither any more. */
export function useHoverFocus(onChange: ((isActive: boolean) => void) | undefined) {
  const state = useRef({ hovered: false, focused: false });
  if (!onChange) return {};

  const handle = (own: "hovered" | "focused", isOn: boolean) => () => {
    state.current[own] = isOn;
    if (!state.current[own === "hovered" ? "focused" : "hovered"]) onChange(isOn);
  };
  return {
    onMouseEnter: handle("hovered", true),
    onMouseLeave: handle("hovered", false),
    onFocus: handle("focused", true),
    onBlur: handle("focused", false),
  };
}
