import type { ComponentPropsWithRef } from "react";
import { classNames } from "@/design-system/class-names";
import type { RichTextLeaf } from "@/services/fernholt/tickets/rich-text.types";
import styles from "./MarkedText.module.css";

/** A run of text with its leaf's marks, in the editor and in the thread alike. */
export function MarkedText({ leaf, className, ...others }: { leaf: RichTextLeaf } & ComponentPropsWithRef<"span">) {
  const marks = classNames(
    leaf.bold && styles.bold,
    leaf.italic && styles.italic,
    leaf.underline && styles.underline,
    leaf.strikethrough && styles.strikethrough,
    leaf.code && styles.code,
    className,
  );
  return <span {...others} className={marks || undefined} />;
}
