/*
 * Wraps the reply composer for a form in which the ticket doesn't exist yet. The editor is created
 * without a ticket ID, and `onChange` gets the text from Slate as well as the changes that the
 * composer reports itself.
 */
import { Slate } from "slate-react";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { TicketComposerBody } from "./TicketComposerBody";
import { TicketReplyComposer, type TicketReplyComposerProps } from "./TicketReplyComposer";
import type { TicketComposerChange } from "./ticket-composer-context";
import { useReplyEditor } from "./use-reply-editor";

/**
 * A change holds just the part that is new, so the form has to merge it into what it has: an edit
 * of the text brings `message` alone.
 */
export interface NewTicketComposerChange extends TicketComposerChange {
  message?: { richTextObj: RichTextDocument };
}

interface NewTicketComposerProps
  extends Omit<TicketReplyComposerProps, "ticketID" | "onSend" | "onChange" | "children"> {
  onChange: (change: NewTicketComposerChange) => void;
}

/** The composer as a field of a form that creates a ticket. Mount it afresh for the next ticket. */
export function NewTicketComposer({ onChange, ...others }: NewTicketComposerProps) {
  const editor = useReplyEditor(undefined);
  return (
    <Slate
      editor={editor}
      initialValue={editor.children}
      onValueChange={(richTextObj) => onChange({ message: { richTextObj } })}
    >
      <TicketReplyComposer minVisibleLines={3} {...others} onChange={onChange}>
        <TicketComposerBody />
      </TicketReplyComposer>
    </Slate>
  );
}
