/*
 * Lays out the controls under the message text and feeds them from the composer context.
 * `useTicketToolbarActions` supplies both the tools for the middle of the row and the picker that
 * one of them may have opened. The measured width of the row decides how much of the send button's
 * label remains.
 */
import { createRef, memo } from "react";
import { useSlateStatic } from "slate-react";
import { AttachmentTiles } from "@/composer/attachments/AttachmentTiles";
import { focusEditor } from "@/composer/ticket/editor-commands";
import { TextFormattingToolbar } from "@/composer/ticket/formatting/TextFormattingToolbar";
import { CollapsibleToolbarActions } from "@/composer/toolbar/CollapsibleToolbarActions";
import { MessageBoxToolbar } from "@/composer/toolbar/MessageBoxToolbar";
import { type Size, useBreakpointDetector } from "@/design-system/measurement/use-breakpoint-detector";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { TicketActionPicker } from "../action-picker/TicketActionPicker";
import { useTicketComposer } from "../ticket-composer-context";
import { TicketSendButton } from "./TicketSendButton";
import { useTicketToolbarActions } from "./use-ticket-toolbar-actions";

/**
 * Kept at module level, so it outlasts a mounted toolbar and is shared by the ones that follow.
 */
const lastSize = createRef<Size>();

/** What stands below the text: the attachment tiles, the formatting toolbar, and the row of mode, tools and sending. */
export const TicketComposerToolbar = memo(function TicketComposerToolbar({ disabled }: { disabled: boolean }) {
  // Reading the context means that a composer change renders the toolbar in spite of `memo`, which
  // only skips renders where the parent passes the same `disabled`.
  const composer = useTicketComposer();
  // The static hook doesn't subscribe to edits, so typing alone doesn't render the toolbar through
  // it.
  const editor = useSlateStatic();
  const hasActionPicker = useEnvironmentFlag(EnvironmentFlag.TicketsActionPicker);
  const isFormattingOpen = useInboxTicketsStore((state) => state.isTextFormattingToolbarOpen);
  const { actions, picker } = useTicketToolbarActions(AnalyticsPlacement.TOOLBAR);
  // Follows the row that `handleResizeRef` is attached to, not the window. At "min" the send
  // button is narrow in both modes; at "medium" it is narrow for a reply but not for a private
  // note.
  const { widthBreakpointSizeType: width, handleResizeRef } = useBreakpointDetector(
    { width: [400, 510, 510] },
    lastSize,
  );
  // A reply's send button has the longer label, and gives it up first.
  const isSendNarrow = width === "min" || (width === "medium" && !composer.isPrivate);
  // The picker is a sibling of the row, not a child of the tool that opened it, so it doesn't
  // depend on whether that tool stands inline or in a menu.
  return (
    <>
      <AttachmentTiles />
      {isFormattingOpen && (
        <TextFormattingToolbar setJustInsertedLinkPath={composer.setJustInsertedLinkPath} disabled={disabled} />
      )}
      <MessageBoxToolbar
        ref={handleResizeRef}
        aria-label="Message box toolbar"
        editor={{ conversationId: composer.ticketID, focus: () => focusEditor(editor) }}
        editorMode={composer.editorMode}
        setEditorMode={composer.handleEditorModeChange}
        isMessageModeDisabled={composer.forceNoteMode}
        editorModeTooltipText={composer.editorModeTooltipText}
        disabled={disabled}
        middleButtons={<CollapsibleToolbarActions actions={actions} disabled={disabled} />}
        rightButtons={composer.hasSendAction && <TicketSendButton isNarrowViewport={isSendNarrow} />}
      />
      {picker}
      {hasActionPicker && <TicketActionPicker disabled={disabled} />}
    </>
  );
});
