import type { ComponentProps } from "react";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import styles from "./Filter.module.css";

/** A button beside filter chips, in their shape, such as the one that adds a filter. */
export function FilterBarButton({ className, ...button }: ComponentProps<typeof Button>) {
  return <Button size="sm" {...button} className={classNames(styles["filter-bar-button"], className)} />;
}
