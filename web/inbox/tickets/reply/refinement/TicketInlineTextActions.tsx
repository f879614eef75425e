/*
 * Shows a floating bar while text is selected, with refinements if they are available, three
 * formats as buttons and the remaining ones in a menu. What is shown is derived on each render
 * from the editor's selection, the focus and a little local state. A key made from the selection
 * ties these together: it tells whether there is anything to act on, and it remembers which
 * selection the agent has dismissed with Escape.
 */
import { useEffect, useState } from "react";
import { Range } from "slate";
import { useFocused, useSlate } from "slate-react";
import { InlineTextActionsBar, useSelectionReference } from "@/composer/inline-actions/InlineTextActionsBar";
import { isOverCharacterLimit, trackRefineOpened } from "@/composer/refinement/refinement-options";
import { SelectionRefineActions } from "@/composer/refinement/SelectionRefineActions";
import { focusEditor } from "@/composer/ticket/editor-commands";
import { useTicketFormattingOptions } from "@/composer/ticket/formatting/use-ticket-formatting-options";
import { ActionBar } from "@/design-system/action-bar/ActionBar";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { ListItem } from "@/design-system/list-item/ListItem";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketComposer } from "../ticket-composer-context";
import { getRefinementTarget } from "./refinement-target";

/** The other formats are in the menu. */
const INLINE_FORMATS = ["bold", "italic", "link"];

/** The refinement and formatting bar above selected text. */
export function TicketInlineTextActions({ isReadOnly }: { isReadOnly: boolean }) {
  // The editor object is mutated in place, so the component must render again on each editor
  // change to read a current selection below.
  const editor = useSlate();
  const isFocused = useFocused();
  const { refinement, editorRef, setJustInsertedLinkPath } = useTicketComposer();
  const { formattingOptions, activeOptions } = useTicketFormattingOptions(setJustInsertedLinkPath);
  const isToolbarOpen = useInboxTicketsStore((state) => state.isTextFormattingToolbarOpen);
  const reference = useSelectionReference();
  // One state for both menus, so that opening one closes the other.
  const [openMenu, setOpenMenu] = useState<"refine" | "more">();
  const [isFocusInside, setIsFocusInside] = useState(false);
  // The selection for which Escape has hidden the bar, or null.
  const [dismissedKey, setDismissedKey] = useState<string | null>(null);

  const { selection } = editor;
  // A mere caret must give no text here, because getRefinementTarget would take it to mean the
  // whole reply.
  const text = selection && Range.isExpanded(selection) ? getRefinementTarget(editor).text : "";
  // Compares selections by value, as two equal ones may be different objects. Selected white space
  // alone counts as nothing to act on, and so does text in the signature, which the target leaves
  // out.
  const selectionKey = text.trim() ? JSON.stringify(selection) : null;
  // Setting state while rendering makes React render again at once. The dismissal ends as soon as
  // the selection differs, so selecting the same text again later brings the bar back. The null
  // check keeps this from repeating.
  if (dismissedKey !== null && dismissedKey !== selectionKey) setDismissedKey(null);
  const isEligible = selectionKey !== null && selectionKey !== dismissedKey && !isReadOnly && !isToolbarOpen;
  // A focused control that goes away reports no blur.
  if (!isEligible && isFocusInside) setIsFocusInside(false);
  // Using the bar takes the focus away from the editor, so focus in the bar or an open menu must
  // also keep it visible.
  const isVisible = isEligible && (isFocused || isFocusInside || openMenu !== undefined);

  useEffect(() => {
    // With a menu open, Escape is left to the menu, so a first press closes that and only the next
    // one dismisses the bar.
    if (!isVisible || openMenu) return;
    function onKeyDown(event: KeyboardEvent): void {
      if (event.key !== "Escape") return;
      event.stopPropagation();
      setDismissedKey(selectionKey);
      focusEditor(editor);
    }
    // Listening in the capture phase gets Escape before the handlers further down. Together with
    // stopPropagation, this keeps one press from also cancelling something else, such as an inline
    // refinement.
    document.addEventListener("keydown", onKeyDown, true);
    return () => document.removeEventListener("keydown", onKeyDown, true);
  }, [editor, isVisible, openMenu, selectionKey]);

  return (
    <InlineTextActionsBar
      isVisible={isVisible}
      reference={reference}
      selectionKey={selectionKey}
      getBoundary={() => editorRef.current}
      onFocusInsideChange={setIsFocusInside}
    >
      {refinement.isAvailable && (
        <SelectionRefineActions
          isOverLimit={isOverCharacterLimit(text.length)}
          isMenuOpen={openMenu === "refine"}
          setIsMenuOpen={(isOpen) => setOpenMenu(isOpen ? "refine" : undefined)}
          onStart={() => trackRefineOpened(refinement.getOrigin(AnalyticsPlacement.INLINE_TOOLBAR))}
          onRefine={(option) => void refinement.refine(option, AnalyticsPlacement.INLINE_TOOLBAR)}
        />
      )}
      <ActionBar
        id="ticket-inline-formatting"
        mode="scroll"
        size="sm"
        options={formattingOptions.filter(({ key }) => INLINE_FORMATS.includes(key))}
        activeOptionKeys={activeOptions}
      />
      <ActionMenu
        aria-label="More formatting"
        placement="top-end"
        portal
        visible={openMenu === "more"}
        onOpen={() => setOpenMenu("more")}
        onClose={() => setOpenMenu(undefined)}
        selectedOptions={activeOptions}
        options={formattingOptions
          .filter(({ key }) => !INLINE_FORMATS.includes(key))
          .map(({ key, label, element, onClick }) => ({
            key,
            onClick,
            element: <ListItem leftNode={element}>{label}</ListItem>,
            withDivider: key === "code",
          }))}
        triggerRenderer={
          <Button
            kind="plain"
            size="sm"
            icon={openMenu === "more" ? ChevronUp : MoreHoriz}
            aria-label="More formatting"
          />
        }
      />
    </InlineTextActionsBar>
  );
}
