/*
 * Draws a line from two segments, with the text between them if there is one. The remaining props,
 * such as `id` and `style`, go to the outer element, so a caller's style applies to the whole
 * divider and not to the segments.
 */
import type { CSSProperties } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import type { DesignToken } from "../tokens/design-tokens";
import styles from "./Divider.module.css";

interface DividerProps {
  color?: DesignToken;
  /** Shown in the middle of the line. */
  text?: string;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

export function Divider({ color, text, className, ...others }: DividerProps) {
  // Undefined without a color, so no inline style is set and the stylesheet decides.
  const background = color && { backgroundColor: cssVar(color) };
  return (
    <div {...others} className={classNames(styles.divider, className)}>
      <div className={styles.divider__line} style={background} data-testid="divider-line-left" />
      {text && (
        <Text size="sm" className={styles.divider__text} style={background}>
          {text}
        </Text>
      )}
      <div className={styles.divider__line} style={background} data-testid="divider-line-right" />
    </div>
  );
}
