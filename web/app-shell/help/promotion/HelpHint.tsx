/*
 * Shows the current hint of useHelpAnimation in a tooltip tied to the icon, typed out letter by
 * letter. The end of typing is reported back to the hook, which then holds an automatic hint for a
 * while before it moves on.
 */
import { classNames } from "@/design-system/class-names";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TypingText } from "@/design-system/typing-text/TypingText";
import styles from "./HelpHint.module.css";
import type { useHelpAnimation } from "./use-help-animation";

interface HelpHintProps {
  icon: HTMLElement;
  animation: ReturnType<typeof useHelpAnimation>;
}

/** A few typed words beside the animated icon. */
export function HelpHint({ icon, animation }: HelpHintProps) {
  const { hint, hintIndex, isHintVisible, isHintTyped } = animation;
  // Only news hints under the pointer or focus go without a cursor.
  const hasCursor = !(animation.animation === "news" && animation.trigger === "interaction");
  // A play without hints still animates the icon, but has nothing to type here.
  if (!hint) return null;
  return (
    <Tooltip
      kind="invert"
      placement="right"
      floatingStrategy="fixed"
      offsetMainAxis={16}
      portal
      triggerOnHover={false}
      isVisible={isHintVisible}
      referenceElement={icon}
    >
      <TypingText
        key={hintIndex}
        text={hint}
        typingDelay={0}
        typingSpeed={animation.typingSpeedMs}
        onTypingEnd={animation.handleHintTyped}
        className={classNames(
          styles.hint,
          isHintTyped && styles["hint--typed"],
          hasCursor && styles["hint--with-cursor"],
        )}
      />
    </Tooltip>
  );
}
