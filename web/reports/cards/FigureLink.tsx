import { Link, type LinkProps } from "react-router";
import styles from "./FigureLink.module.css";

/** Leads from a figure or its label to what it counts, and keeps the look of the text around it. */
export function FigureLink(props: Omit<LinkProps, "className">) {
  return <Link {...props} className={styles.link} />;
}
