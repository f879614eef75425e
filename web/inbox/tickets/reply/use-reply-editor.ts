import { useState } from "react";
import { Editor } from "slate";
import { createTicketEditor } from "@/composer/ticket/create-ticket-editor";
import { toEditableDocument } from "@/composer/ticket/editable-document";
import { changeAndForgetHistory } from "@/composer/ticket/editor-commands";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** Creates the editor of a composer, once. Its `children` are the initial value of its `Slate`. */
export function useReplyEditor(initialDocument?: RichTextDocument): Editor {
  const [editor] = useState(() => {
    // With the toolbar open the agent sees which formats are on, and turns them off there.
    const created = createTicketEditor({
      keepFormatting: () => useInboxTicketsStore.getState().isTextFormattingToolbarOpen,
    });
    created.children = toEditableDocument(initialDocument);
    changeAndForgetHistory(created, () => Editor.normalize(created, { force: true }));
    return created;
  });
  return editor;
}
