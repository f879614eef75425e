/*
 * Wraps a set of navigation items in one styled container, adding the caller's class to its own.
 */
import type { ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./MainNavigation.module.css";

export function MainNavigationGroup({ className, children }: { className?: string; children?: ReactNode }) {
  return <div className={classNames(styles["main-navigation__group"], className)}>{children}</div>;
}
