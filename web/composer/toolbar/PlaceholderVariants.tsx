/*
 * Renders each wording as a copy hidden from screen readers, measures the copies, and shows the
 * first that isn't cut off in a separate, readable element. The choice is made before the first
 * paint and repeated whenever the box changes its size or the wordings change.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { Text } from "@/design-system/text/Text";
import styles from "./PlaceholderVariants.module.css";

interface PlaceholderVariantsProps {
  /** From the longest wording to the shortest. */
  variants: readonly string[];
}

/** The longest of several wordings that fits. */
export function PlaceholderVariants({ variants }: PlaceholderVariantsProps) {
  const boxRef = useRef<HTMLDivElement>(null);
  const [shown, setShown] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other wordings have other widths.
  useLayoutEffect(() => {
    const box = boxRef.current;
    if (!box) return;
    const choose = () => {
      const copies = [...box.querySelectorAll("[data-copy]")];
      // Text that overflows has a larger scroll width than client width. If three copies are 220
      // pixels wide and their texts need 300, 200 and 90, the result is index 1.
      const fitting = copies.findIndex((copy) => copy.scrollWidth <= copy.clientWidth);
      // When nothing fits, the last and shortest wording is shown, even though it is cut off.
      setShown(fitting === -1 ? copies.length - 1 : fitting);
    };
    choose();
    const observer = new ResizeObserver(choose);
    observer.observe(box);
    return () => observer.disconnect();
  }, [variants]);

  return (
    <div ref={boxRef} className={styles.box}>
      {variants.map((variant) => (
        <Text key={variant} as="div" className={styles.copy} textWrap="nowrap" data-copy aria-hidden>
          {variant}
        </Text>
      ))}
      <Text as="div" textWrap="nowrap" data-testid="message-box-placeholder-text">
        {variants[shown]}
      </Text>
    </div>
  );
}
