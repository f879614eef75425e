import type { KeyboardEvent } from "react";
import type { Editor, Path } from "slate";
import { getLatinLetter } from "@/foundation/keyboard/keyboard-keys";
import { isMacOS } from "@/foundation/keyboard/platform";
import type { RichTextMark } from "@/services/fernholt/tickets/rich-text.types";
import { toggleLink } from "../links/with-links";
import { toggleMark } from "./formats";

const MARKS: Record<string, RichTextMark> = { B: "bold", I: "italic" };

/** ⌘ on macOS, Ctrl elsewhere. */
export const hasModifier = (event: KeyboardEvent): boolean =>
  (isMacOS ? event.metaKey : event.ctrlKey) && !event.altKey;

export function handleFormattingShortcut(event: KeyboardEvent, editor: Editor, onLinkInserted: (path: Path) => void) {
  if (!hasModifier(event) || event.shiftKey) return;
  const letter = getLatinLetter(event);
  // In a reply it attaches a file. Elsewhere the browser would show the page's source.
  if (letter === "U") event.preventDefault();
  const mark = MARKS[letter];
  if (!mark && letter !== "K") return;
  event.preventDefault();
  // The application has shortcuts on the same keys.
  event.stopPropagation();
  if (mark) toggleMark(editor, mark);
  else toggleLink(editor, onLinkInserted);
}
