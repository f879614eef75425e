/*
 * Builds the toolbar's buttons for marks, lists and links, and works out which are active. A click
 * runs the command from `formats` or `with-links`, which changes the editor. `useSlate` then
 * renders the hook again, so the active keys follow the document and the selection.
 */
import type { Path } from "slate";
import { useSlate } from "slate-react";
import type { ActionBarOption } from "@/design-system/action-bar/action-bar.types";
import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import { Bold } from "@/icons/lib/Bold";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { Italic } from "@/icons/lib/Italic";
import { Link } from "@/icons/lib/Link";
import { List } from "@/icons/lib/List";
import { NumberedList } from "@/icons/lib/NumberedList";
import { Strikethrough } from "@/icons/lib/Strikethrough";
import { focusEditor } from "../editor-commands";
import { toggleLink } from "../links/with-links";
import { isBlockActive, isMarkActive, toggleList, toggleMark } from "./formats";

/**
 * Each key is also the mark's name in the document, and `as const` keeps it narrow enough for
 * `toggleMark`.
 */
const MARKS = [
  { key: "bold", label: "Bold", icon: Bold },
  { key: "italic", label: "Italic", icon: Italic },
  { key: "strikethrough", label: "Strikethrough", icon: Strikethrough },
  { key: "code", label: "Code", icon: CodeBlack },
] as const;

const LISTS = [
  { key: "bulleted-list", label: "Bulleted list", icon: List },
  { key: "numbered-list", label: "Numbered list", icon: NumberedList },
] as const;

export function toFormattingOption(
  { key, label, icon }: { key: string; label: string; icon: IconComponent },
  onClick: () => void,
): ActionBarOption {
  return { key, label, element: <Icon source={icon} size="small" />, showTooltip: true, onClick };
}

/** `onLinkInserted` receives the path of a link whose editor should open. */
export function useTicketFormattingOptions(onLinkInserted: (path: Path) => void, disabled = false) {
  const editor = useSlate();
  // Clicking a button can take focus from the text, so it is given back after the format is
  // applied.
  const applying = (format: () => void) => () => {
    if (disabled) return;
    format();
    focusEditor(editor);
  };
  const formattingOptions = [
    ...MARKS.map((mark) =>
      toFormattingOption(
        mark,
        applying(() => toggleMark(editor, mark.key)),
      ),
    ),
    ...LISTS.map((list) =>
      toFormattingOption(
        list,
        applying(() => toggleList(editor, list.key)),
      ),
    ),
    toFormattingOption({ key: "link", label: "Link", icon: Link }, () => {
      // Doesn't go through `applying`, so the text isn't focused from here after the link is
      // toggled. That is why `disabled` is checked again.
      if (!disabled) toggleLink(editor, onLinkInserted);
    }),
  ];
  // Several keys can be active at once, such as bold and bulleted list.
  const activeOptions: string[] = [
    ...MARKS.filter(({ key }) => isMarkActive(editor, key)),
    ...LISTS.filter(({ key }) => isBlockActive(editor, key)),
  ].map(({ key }) => key);
  // The link button is marked active only while the node-based engine shows the document.
  if (editor.view && isBlockActive(editor, "link")) activeOptions.push("link");
  return { formattingOptions, activeOptions };
}
