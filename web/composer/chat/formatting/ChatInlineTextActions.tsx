/*
 * Decides when the bar above selected text is visible, and fills it with refinement and formatting
 * actions. A selection first has to be eligible and then rest for a moment before the bar appears.
 * A mouse press in the text and Escape both hide it by remembering the key of the selection they
 * dismissed. The mouse listeners stay for as long as the component is mounted, the Escape command
 * only while the bar shows.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { COMMAND_PRIORITY_LOW, FORMAT_TEXT_COMMAND, KEY_ESCAPE_COMMAND } from "lexical";
import { useEffect, useEffectEvent, useState } from "react";
import { ActionBar } from "@/design-system/action-bar/ActionBar";
import { Icon } from "@/design-system/icon/Icon";
import { useRichTextToolbarState } from "@/design-system/rich-text/use-rich-text-toolbar-state";
import { modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import { Bold } from "@/icons/lib/Bold";
import { CodeBlack } from "@/icons/lib/CodeBlack";
import { Link } from "@/icons/lib/Link";
import { InlineTextActionsBar, useSelectionReference } from "../../inline-actions/InlineTextActionsBar";
import { useEditorSelectionState } from "../../inline-actions/use-editor-selection-state";
import { getMessageBoxElement } from "../message-box-element";
import { ChatSelectionRefineActions } from "../refinement/ChatSelectionRefineActions";

/** The bar must not flicker along while a selection is extended with the keys. */
const REST_DELAY = 200;

/** The refinement and formatting bar above selected text. */
export function ChatInlineTextActions(chat: { threadId: string; isNote: boolean }) {
  const [editor] = useLexicalComposerContext();
  const { selectionKey, selectedTextLength, isCode, isEditorFocused, isEditable } = useEditorSelectionState();
  const { isBold, isLink, formatBold, insertLink } = useRichTextToolbarState();
  const reference = useSelectionReference();
  // Holds for this one selection; any other key, null included, ends the dismissal.
  const [dismissedKey, setDismissedKey] = useState<string | null>(null);
  const [isMouseSelecting, setIsMouseSelecting] = useState(false);
  // Focus in the bar or an open refinement menu counts like focus in the editor, or using the bar
  // would hide it.
  const [isFocusInside, setIsFocusInside] = useState(false);
  const [isRefineMenuOpen, setIsRefineMenuOpen] = useState(false);
  const [hasRested, setHasRested] = useState(false);

  // Set while rendering and not in an effect, so React renders again with the new value before it
  // paints.
  if (dismissedKey !== null && dismissedKey !== selectionKey) setDismissedKey(null);
  const isEligible =
    selectionKey !== null &&
    selectionKey !== dismissedKey &&
    isEditable &&
    !isMouseSelecting &&
    (isEditorFocused || isFocusInside || isRefineMenuOpen);
  // The next selection then waits the full delay again. As long as the selection stays eligible,
  // extending it doesn't hide a bar that already shows.
  if (hasRested && !isEligible) setHasRested(false);
  const isVisible = isEligible && hasRested;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new selection restarts the wait.
  useEffect(() => {
    if (!isEligible) return;
    // If the selection grows at 0, 100 and 200 ms, each step cancels the timer before it, and the
    // bar appears at 400 ms.
    const timer = setTimeout(() => setHasRested(true), REST_DELAY);
    return () => clearTimeout(timer);
  }, [isEligible, selectionKey]);

  // An effect event sees the latest selectionKey, so the effects below needn't register their
  // listeners anew for each selection.
  const dismiss = useEffectEvent(() => setDismissedKey(selectionKey));
  useEffect(() => {
    // Passed as the options object, the controller offers its signal property to addEventListener,
    // so one abort removes both listeners.
    const listeners = new AbortController();
    function startMouseSelection({ target }: MouseEvent): void {
      // A press outside the text, such as on the bar's own buttons, must not dismiss the bar.
      if (!(target instanceof Node && editor.getRootElement()?.contains(target))) return;
      dismiss();
      setIsMouseSelecting(true);
    }
    document.addEventListener("mousedown", startMouseSelection, listeners);
    // Heard on the whole document, since a drag may end outside the editor.
    document.addEventListener("mouseup", () => setIsMouseSelecting(false), listeners);
    return () => listeners.abort();
  }, [editor]);

  useEffect(() => {
    // Registered all the time, the handler would swallow Escape with no bar to close.
    if (!isVisible) return;
    function onEscape(): boolean {
      dismiss();
      return true;
    }
    return editor.registerCommand(KEY_ESCAPE_COMMAND, onEscape, COMMAND_PRIORITY_LOW);
  }, [editor, isVisible]);

  const options = [
    {
      key: "bold",
      label: "Bold",
      element: <Icon source={Bold} />,
      tooltipContent: `Bold (${modifierKeyLabel(true)}+B)`,
      isActive: isBold,
      onClick: formatBold,
    },
    {
      key: "code",
      label: "Code",
      element: <Icon source={CodeBlack} />,
      isActive: isCode,
      onClick: () => void editor.dispatchCommand(FORMAT_TEXT_COMMAND, "code"),
    },
    { key: "link", label: "Link", element: <Icon source={Link} />, isActive: isLink, onClick: insertLink },
  ];

  return (
    <InlineTextActionsBar
      isVisible={isVisible}
      reference={reference}
      selectionKey={selectionKey}
      getBoundary={() => getMessageBoxElement(editor)}
      onFocusInsideChange={setIsFocusInside}
    >
      <ChatSelectionRefineActions
        {...chat}
        selectedTextLength={selectedTextLength}
        isMenuOpen={isRefineMenuOpen}
        setIsMenuOpen={setIsRefineMenuOpen}
      />
      <ActionBar
        id="chat-formatting"
        mode="scroll"
        size="sm"
        options={options.map((option) => ({ ...option, showTooltip: true }))}
        activeOptionKeys={options.filter((option) => option.isActive).map((option) => option.key)}
      />
    </InlineTextActionsBar>
  );
}
