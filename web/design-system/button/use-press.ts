/*
 * Tracks whether an element is held by a pointer or a key, and whether a pointer is over it. The
 * returned handlers, which go on the element, run the caller's handler first and then update the
 * state. While something is held, listeners on the window catch releases that the element itself
 * doesn't see.
 */
import {
  type FocusEventHandler,
  type KeyboardEvent,
  type KeyboardEventHandler,
  type PointerEvent,
  type PointerEventHandler,
  useEffect,
  useState,
} from "react";

export interface PressHandlers {
  onPointerDown?: PointerEventHandler;
  onPointerUp?: PointerEventHandler;
  onPointerCancel?: PointerEventHandler;
  onPointerEnter?: PointerEventHandler;
  onPointerLeave?: PointerEventHandler;
  onKeyDown?: KeyboardEventHandler;
  onKeyUp?: KeyboardEventHandler;
  onBlur?: FocusEventHandler;
}

const MAIN_BUTTON = 0;
/**
 * Keys pressed in a control nested inside the element bubble up to it but don't press it.
 */
const isActivation = (event: KeyboardEvent) =>
  event.target === event.currentTarget && (event.key === "Enter" || event.key === " ");

/** Whether an element is held down, by pointer or by key. */
export function usePress({ disabled = false, ...own }: PressHandlers & { disabled?: boolean }) {
  // The first pointer to go down owns the press. With pointer 5 down, a second finger with id 6 is
  // ignored, and lifting it releases nothing.
  const [pointerId, setPointerId] = useState<number | null>(null);
  const [isKeyHeld, setIsKeyHeld] = useState(false);
  const [isPointerOver, setIsPointerOver] = useState(false);

  useEffect(() => {
    if (pointerId === null) return;
    const release = (event: globalThis.PointerEvent) => event.pointerId === pointerId && setPointerId(null);
    addEventListener("pointerup", release);
    addEventListener("pointercancel", release);
    return () => {
      removeEventListener("pointerup", release);
      removeEventListener("pointercancel", release);
    };
  }, [pointerId]);

  const isHeld = pointerId !== null || isKeyHeld;
  // When the window loses focus, the matching pointerup or keyup may go elsewhere, and the element
  // would look pressed until the next one.
  useEffect(() => {
    if (!isHeld) return;
    const release = () => {
      setPointerId(null);
      setIsKeyHeld(false);
    };
    addEventListener("blur", release);
    return () => removeEventListener("blur", release);
  }, [isHeld]);

  const releasePointer = (event: PointerEvent) => event.pointerId === pointerId && setPointerId(null);
  const handlers: Required<PressHandlers> = {
    onPointerDown(event) {
      own.onPointerDown?.(event);
      if (event.button === MAIN_BUTTON && pointerId === null) setPointerId(event.pointerId);
    },
    onPointerUp(event) {
      own.onPointerUp?.(event);
      releasePointer(event);
    },
    onPointerCancel(event) {
      own.onPointerCancel?.(event);
      releasePointer(event);
    },
    onPointerEnter(event) {
      own.onPointerEnter?.(event);
      setIsPointerOver(true);
    },
    onPointerLeave(event) {
      own.onPointerLeave?.(event);
      setIsPointerOver(false);
    },
    onKeyDown(event) {
      own.onKeyDown?.(event);
      if (isActivation(event)) setIsKeyHeld(true);
    },
    onKeyUp(event) {
      own.onKeyUp?.(event);
      if (isActivation(event)) setIsKeyHeld(false);
    },
    onBlur(event) {
      own.onBlur?.(event);
      // Once focus has moved on, the keyup goes to another element.
      setIsKeyHeld(false);
    },
  };
  // Disabling masks the state instead of clearing it.
  return { isPressed: !disabled && isHeld, isHovered: !disabled && isPointerOver, handlers };
}
