/*
 * Draws a chip's value and measures, after each new value and before the browser paints, whether
 * it fits. The last result is kept in a ref, so the callback hears only of changes; a first value
 * that fits is not reported.
 */
import { type ReactNode, useEffectEvent, useLayoutEffect, useRef } from "react";
import { Text } from "../text/Text";
import styles from "./Filter.module.css";

interface FilterButtonValueProps {
  value: ReactNode;
  onTextOverflowChange: ((isCutOff: boolean) => void) | undefined;
}

/** Reports when its text is truncated. */
export function FilterButtonValue({ value, onTextOverflowChange }: FilterButtonValueProps) {
  const text = useRef<HTMLSpanElement>(null);
  const wasCutOff = useRef(false);
  // Calls the callback of the latest render without making it a dependency of the effect.
  const report = useEffectEvent((isCutOff: boolean) => onTextOverflowChange?.(isCutOff));

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new value can change the truncation.
  useLayoutEffect(() => {
    const element = text.current;
    // An empty value renders no element and counts as fitting, so clearing a truncated value
    // reports false.
    const isCutOff =
      element !== null && (element.scrollHeight > element.offsetHeight || element.scrollWidth > element.offsetWidth);
    if (isCutOff === wasCutOff.current) return;
    wasCutOff.current = isCutOff;
    report(isCutOff);
  }, [value]);

  if (!value) return null;
  return (
    <Text ref={text} className={styles["filter-button__content__value"]}>
      {" "}
      {value}
    </Text>
  );
}
