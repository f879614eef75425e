import type { ReactNode } from "react";
import styles from "./ListDetailsLayout.module.css";

/** The media query under which the details take the list's place. */
export const NARROW_LIST_DETAILS = "(width <= 704px)";

interface ListDetailsLayoutProps {
  /** Usually a `Page`. */
  list: ReactNode;
  /** The panel of the selected row, which sets its own width; nothing while it is closed. */
  details?: ReactNode;
  /** Names the panel for assistive technology. */
  detailsLabel: string;
}

/** A list beside the details of one of its rows. In a narrow window the details take the list's place. */
export function ListDetailsLayout({ list, details, detailsLabel }: ListDetailsLayoutProps) {
  return (
    <div className={styles.layout}>
      <div className={styles.list}>{list}</div>
      <aside aria-label={detailsLabel} className={styles.details}>
        {details}
      </aside>
    </div>
  );
}
