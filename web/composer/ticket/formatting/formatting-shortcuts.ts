import type { KeyboardEvent } from "react";
import type { Editor, Path } from "slate";
import { isMacOS } from "@/foundation/keyboard/platform";
import type { RichTextMark } from "@/services/fernholt/tickets/rich-text.types";
import { toggleLink } from "../links/with-links";
import { toggleMark } from "./formats";

const MARKS: Record<string, RichTextMark> = { b: "bold", i: "italic" };

/** ⌘ on macOS, Ctrl elsewhere. */
export const hasModifier = (event: KeyboardEvent): boolean =>
  (isMacOS ? event.metaKey : event.ctrlKey) && !event.altKey;

export function handleFormattingShortcut(event: KeyboardEvent, editor: Editor, onLinkInserted: (path: Path) => void) {
  if (!hasModifier(event) || event.shiftKey) return;
  const key = event.key.toLowerCase();
  // In a reply it attaches a file. Elsewhere the browser would show the page's source.
  if (key === "u") event.preventDefault();
  const mark = MARKS[key];
  if (!mark && key !== "k") return;
  event.preventDefault();
  // The application has shortcuts on the same keys.
  event.stopPropagation();
  if (mark) toggleMark(editor, mark);
  else toggleLink(editor, onLinkInserted);
}
