/*
 * Renders an anchor whose `href` first passes through the decoration from context, so links pick
 * up a provider's URL changes without their callers' doing.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import styles from "./Link.module.css";
import { useDecoratedHref } from "./link-decoration";

interface LinkProps extends ComponentPropsWithRef<"a"> {
  bold?: boolean;
}

export function Link({ bold = false, className, href, ...others }: LinkProps) {
  const url = useDecoratedHref(href);
  return <a {...others} href={url} className={classNames(styles.link, bold && styles["link--bold"], className)} />;
}
