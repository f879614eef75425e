/*
 * Shows one example as a button and moves on to the next at the end of each round of a CSS
 * animation. There is no timer, so pausing the animation also holds the example in place while it
 * is previewed.
 */
import { useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Sparkles } from "@/icons/lib/Sparkles";
import { getWorkflowAppLook } from "../apps/workflow-app-looks";
import type { RotatorExample } from "./skill-example";
import styles from "./starter.module.css";

interface RotatingExampleProps {
  items: readonly RotatorExample[];
  onPreview: (id: string) => void;
  onLeave: () => void;
  onAccept: (id: string) => void;
}

/** Shows one example after another, and rests while the user is on it. */
export function RotatingExample({ items, onPreview, onLeave, onAccept }: RotatingExampleProps) {
  const [index, setIndex] = useState(0);
  // Hover and focus are kept apart because they can overlap. If the pointer leaves a focused
  // button, the preview stays until the blur; onLeave runs when both are gone.
  const [isHovered, setIsHovered] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  // The remainder keeps the index in range if the list gets shorter: index 4 with 3 items shows
  // item 1. For an empty list it is NaN, which finds no example.
  const example = items[index % items.length];
  if (!example) return null;
  const { id, headline, apps } = example;
  // The first application decides; without one, or without a look for it, the sparkles stand in.
  const icon = (apps[0] && getWorkflowAppLook(apps[0])?.icon) ?? Sparkles;
  return (
    <button
      type="button"
      aria-label={`Use this example: ${headline}`}
      className={styles.rotator}
      onPointerEnter={() => {
        setIsHovered(true);
        onPreview(id);
      }}
      onPointerLeave={() => {
        setIsHovered(false);
        if (!isFocused) onLeave();
      }}
      onFocus={() => {
        setIsFocused(true);
        onPreview(id);
      }}
      onBlur={() => {
        setIsFocused(false);
        if (!isHovered) onLeave();
      }}
      onClick={() => onAccept(id)}
    >
      <span
        className={styles.rotator__content}
        data-rotating={items.length > 1}
        data-paused={isHovered || isFocused}
        onAnimationIteration={() => setIndex((index + 1) % items.length)}
      >
        <Icon source={icon} size="small" />
        {headline}
      </span>
    </button>
  );
}
