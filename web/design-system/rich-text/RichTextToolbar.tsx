/*
 * Shows the formatting buttons for the editor that surrounds it in context. The toolbar state hook
 * supplies both what is active at the selection and the actions behind the buttons, so nothing is
 * stored here. The options are listed once with two extra flags, which are then turned into what
 * the action bar takes: a list of active keys and the visible options.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useId } from "react";
import { Bold } from "@/icons/lib/Bold";
import { Italic } from "@/icons/lib/Italic";
import { Link } from "@/icons/lib/Link";
import { List } from "@/icons/lib/List";
import { NumberedList } from "@/icons/lib/NumberedList";
import { ActionBar } from "../action-bar/ActionBar";
import type { ActionBarOption } from "../action-bar/action-bar.types";
import { Icon } from "../icon/Icon";
import { keepSelection } from "./keep-selection";
import styles from "./RichTextEditor.module.css";
import { useRichTextToolbarState } from "./use-rich-text-toolbar-state";

/** "rich" has lists as well. */
export type RichTextFormatting = "basic" | "rich";

export function RichTextToolbar({ formatting }: { formatting: RichTextFormatting }) {
  const [editor] = useLexicalComposerContext();
  const id = useId();
  const state = useRichTextToolbarState();
  const isRich = formatting === "rich";
  // The flags isActive and isHidden are for this component alone and are stripped before the
  // options are passed on. Hiding the bulleted list takes its divider along, so basic formatting
  // shows Bold, Italic and Link with a single divider.
  const options: (ActionBarOption & { isActive: boolean; isHidden?: boolean })[] = [
    {
      key: "bold",
      label: "Bold",
      element: <Icon source={Bold} size="small" />,
      onClick: state.formatBold,
      isActive: state.isBold,
    },
    {
      key: "italic",
      label: "Italic",
      element: <Icon source={Italic} size="small" />,
      onClick: state.formatItalic,
      isActive: state.isItalic,
      withDivider: true,
    },
    {
      key: "numbered-list",
      label: "Numbered list",
      element: <Icon source={NumberedList} size="small" />,
      onClick: state.toggleNumberedList,
      isActive: state.listType === "number",
      isHidden: !isRich,
    },
    {
      key: "bulleted-list",
      label: "Bulleted list",
      element: <Icon source={List} size="small" />,
      onClick: state.toggleBulletList,
      isActive: state.listType === "bullet",
      isHidden: !isRich,
      withDivider: true,
    },
    {
      key: "link",
      label: "Link",
      element: <Icon source={Link} size="small" />,
      onClick: state.insertLink,
      isActive: state.isLink,
    },
  ];
  // The handler runs on mouse down, before the browser would move the focus, so the selection is
  // still there when the click formats it. It takes the toolbar's parent for the whole field, so
  // the toolbar must remain a direct child of the field's outer element.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the buttons inside are the controls.
    <div className={styles["rich-text__toolbar"]} onMouseDown={keepSelection(editor)}>
      <ActionBar
        id={id}
        mode="scroll"
        size="sm"
        activeOptionKeys={options.filter(({ isActive }) => isActive).map(({ key }) => key)}
        options={options
          .filter(({ isHidden }) => !isHidden)
          .map(({ isActive: _active, isHidden: _hidden, ...option }) => ({ ...option, showTooltip: true }))}
      />
    </div>
  );
}
