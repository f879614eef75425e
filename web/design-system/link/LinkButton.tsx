import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import styles from "./Link.module.css";

/** An action inside a sentence. It looks like a link and takes the font of the text around it. */
export function LinkButton({ className, ...others }: ComponentPropsWithRef<"button">) {
  return <button type="button" {...others} className={classNames(styles.link, styles["link--button"], className)} />;
}
