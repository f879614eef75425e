import { type FocusEvent, useRef } from "react";

/**
 * Handlers that notify while the pointer or the keyboard focus is in an element. Focus that follows a press doesn't
 * count, or the element would stay active after the pointer has left.
 */
export function useActiveRegion(onActiveChange: (isActive: boolean) => void) {
  const state = useRef({ isHovered: false, isFocused: false, isPressed: false }).current;
  function update(change: Partial<typeof state>): void {
    Object.assign(state, change);
    onActiveChange(state.isHovered || state.isFocused);
  }
  return {
    onPointerEnter: () => update({ isHovered: true }),
    onPointerLeave: () => update({ isHovered: false, isPressed: false }),
    onPointerDown: () => update({ isPressed: true, isFocused: false }),
    onKeyDown: () => update({ isPressed: false }),
    onFocus: () => update({ isFocused: !state.isPressed }),
    onBlur({ currentTarget, relatedTarget }: FocusEvent) {
      if (!currentTarget.contains(relatedTarget)) update({ isFocused: false });
    },
  };
}
