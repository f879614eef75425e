import type { ComponentProps, MouseEvent, ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./cells.module.css";

export const EmptyCell = () => <span className={styles.secondary}>-</span>;

function titleCutText({ currentTarget: element }: MouseEvent<HTMLElement>): void {
  element.title = element.scrollWidth > element.clientWidth ? element.textContent : "";
}

/** What doesn't fit ends in dots, and shows on hover. A list has too many of them for tooltips of their own. */
export const LineText = ({ className, ...props }: ComponentProps<"span">) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: the whole text is in the page for those who don't see it cut off.
  <span dir="auto" {...props} className={classNames(styles.text, className)} onMouseEnter={titleCutText} />
);

/** One line of text, after an optional icon or avatar. */
export function TextCell({ before, children }: { before?: ReactNode; children: ReactNode }) {
  if (!children && children !== 0) return <EmptyCell />;
  return (
    <div className={styles.cell}>
      {before}
      <LineText>{children}</LineText>
    </div>
  );
}
