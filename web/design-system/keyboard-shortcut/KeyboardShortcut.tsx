/*
 * Draws a shortcut as a row of tags, one per key name, with the symbols or short names of the
 * current platform. The React key is the key name, so a shortcut must not name the same key twice.
 */
import { isMacOS } from "@/foundation/keyboard/platform";
import { classNames } from "../class-names";
import { Tag } from "../tag/Tag";
import styles from "./KeyboardShortcut.module.css";

const LABELS: Record<string, string> = isMacOS
  ? { Command: "⌘", Option: "⌥", Control: "⌃", Shift: "⇧" }
  : { Control: "Ctrl" };

interface KeyboardShortcutProps {
  /** The names of the keys, as the shortcut registry returns them. */
  shortcut: string[];
  kind?: "dark" | "light" | "subtle";
  className?: string;
}

export function KeyboardShortcut({ shortcut, kind = "dark", className }: KeyboardShortcutProps) {
  // Without keys there is no empty span that could take up space in a row.
  if (shortcut.length === 0) return null;
  return (
    <span
      className={classNames(
        styles["keyboard-shortcut"],
        kind === "subtle" && styles["keyboard-shortcut--subtle"],
        className,
      )}
    >
      {shortcut.map((key) => {
        // Names without an entry show unchanged: off macOS "Control" becomes "Ctrl" while "Shift"
        // stays "Shift".
        const label = LABELS[key] ?? key;
        if (kind === "dark") {
          return (
            <Tag key={key} kind="black" size="sm" className={styles["keyboard-shortcut__tag"]}>
              {label}
            </Tag>
          );
        }
        // "K" and "⌘" have length 1 and become square; "Ctrl" has 4 and gets the wide class.
        const isSquare = label.length === 1;
        return (
          <Tag
            key={key}
            size="sm"
            iconOnly={isSquare}
            className={classNames(
              styles[`keyboard-shortcut__tag--${kind}`],
              !isSquare && styles["keyboard-shortcut__tag--wide"],
            )}
          >
            {label}
          </Tag>
        );
      })}
    </span>
  );
}
