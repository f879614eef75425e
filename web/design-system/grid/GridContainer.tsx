/*
 * A wrapper for page content whose maximum width is a design token, read through its CSS variable,
 * while its minimum width is a plain number.
 */
import type { ReactNode } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { classNames } from "../class-names";
import type { LayoutToken } from "../tokens/design-tokens";
import styles from "./Grid.module.css";

interface GridContainerProps {
  maxWidth?: LayoutToken;
  /**
   * In pixels: React adds the unit to a bare number.
   */
  minWidth?: number;
  fullHeight?: boolean;
  className?: string;
  children?: ReactNode;
}

/** Centers a page's content and limits its width. */
export function GridContainer({ maxWidth, minWidth, fullHeight = false, className, children }: GridContainerProps) {
  return (
    <div
      className={classNames(styles.container, fullHeight && styles["full-height"], className)}
      style={{ maxWidth: maxWidth && cssVar(maxWidth), minWidth }}
    >
      {children}
    </div>
  );
}
