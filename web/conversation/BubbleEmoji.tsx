import type { ComponentPropsWithRef } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./BubbleEmoji.module.css";

/** An emoji under a bubble; a button if it has `onClick`. */
export function BubbleEmoji({ className, ...props }: ComponentPropsWithRef<"button">) {
  const shared = { className: classNames(styles.emoji, className), "data-testid": "message-bubble-emoji" };
  if (!props.onClick) return <span {...shared}>{props.children}</span>;
  return <button type="button" aria-label="React with emoji" {...props} {...shared} />;
}
