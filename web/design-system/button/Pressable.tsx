/*
 * Renders any element and tells its descendants through context whether it is pressed. `usePress`
 * gets the caller's handlers and returns the set that goes on the element, so the press is tracked
 * without the caller's help.
 */
import { createContext, type ElementType } from "react";
import type { PolymorphicProps } from "../polymorphic";
import { type PressHandlers, usePress } from "./use-press";

/** Whether the surrounding control is pressed. */
export const PressedContext = createContext(false);

interface OwnProps extends PressHandlers {
  /** Shows it as held down all the time, as for the current item of a list. */
  pressed?: boolean;
}

type PressableProps<Element extends ElementType> = PolymorphicProps<OwnProps, Element>;

export function Pressable<Element extends ElementType = "div">({
  as,
  pressed = false,
  onPointerDown,
  onPointerUp,
  onPointerCancel,
  onPointerEnter,
  onPointerLeave,
  onKeyDown,
  onKeyUp,
  onBlur,
  ...others
}: PressableProps<Element>) {
  const Tag: ElementType = as ?? "div";
  // `aria-disabled` counts as well, because a control may stay focusable while it is off. Only the
  // boolean `true` matches, not the string "true".
  const disabled = others.disabled === true || others["aria-disabled"] === true;
  const { isPressed, handlers } = usePress({
    disabled,
    onPointerDown,
    onPointerUp,
    onPointerCancel,
    onPointerEnter,
    onPointerLeave,
    onKeyDown,
    onKeyUp,
    onBlur,
  });
  // A disabled control never shows the permanent `pressed` state.
  return (
    <PressedContext value={isPressed || (pressed && !disabled)}>
      <Tag {...others} {...handlers} />
    </PressedContext>
  );
}
