import { createContext, type KeyboardEvent, type ReactNode, type RefObject, useContext } from "react";
import type { Path } from "slate";
import type { ImageHandlers } from "@/composer/ticket/images/InlineImage";
import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketRecipient } from "@/services/fernholt/tickets/tickets.types";
import type { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import type { TicketRefinement } from "./refinement/use-ticket-refinement";

export type TicketSendRequest = { isPrivate: true } | { isPrivate: false; status: TicketStatus };

export interface CannedResponseFiles {
  id: string;
  richTextObj: RichTextDocument;
}

export interface TicketComposerChange {
  transactionID?: string;
  isPrivate?: boolean;
}

export interface CustomVariableValues {
  requesterName?: string;
  requesterEmail?: string;
}

/** The props of `TicketReplyComposer` that it hands on to its parts as they are. */
export interface TicketComposerOptions {
  /** Absent in the forms that create a ticket. */
  ticketID?: string;
  otherRecipients?: TicketRecipient[];
  /** The e-mail address of the customer record, which may differ from the requester's. */
  customerEmail?: string;
  forceNoteMode?: boolean;
  editorModeTooltipText?: string;
  /** Replaces the composer's own placeholder. */
  placeholder?: ReactNode;
  customVariableValues?: CustomVariableValues;
  hasError?: boolean;
  minVisibleLines?: number;
  className?: string;
  ticketMessageBoxContainerRef?: (element: HTMLElement | null) => void;
}

export interface TicketComposerState extends TicketComposerOptions, TicketRefinement {
  /** The composer's element, which pickers are anchored to. */
  editorRef: RefObject<HTMLElement | null>;
  editorMode: EditorMode;
  isPrivate: boolean;
  handleEditorModeChange: (mode: EditorMode) => void;
  /** Signs a reply that is still empty. The focus does so, too, but comes only after what a tool writes. */
  beginReply: () => void;

  hasSendAction: boolean;
  disableSendButton: boolean;
  isSending: boolean;
  /** The text is being sent or refined, and would lose what is written meanwhile. */
  isReadOnly: boolean;
  sendPrivateMessage: () => void;
  sendMessageWithStatus: (status: TicketStatus) => void;

  isRefinementLoading: boolean;
  isRefinementSuccess: boolean;

  /** Present while the recipients bar is shown. */
  addressBarRecipients?: { requesterAddress: string; replyToAddress: string };

  /** Copies a canned response's files into the reply; those that aren't inline images become tiles. */
  handleCannedResponsesMergeAttachments: (response: CannedResponseFiles) => void;
  imageHandlers: ImageHandlers;
  justInsertedLinkPath: Path | null;
  setJustInsertedLinkPath: (path: Path | null) => void;
  handleKeyDown: (event: KeyboardEvent<HTMLDivElement>) => void;
  handleMessageBoxFocus: () => void;
  onEditorBlur: () => void;
}

export const TicketComposerContext = createContext<TicketComposerState | null>(null);

export function useTicketComposer(): TicketComposerState {
  const value = useContext(TicketComposerContext);
  if (!value) throw new Error("The parts of the ticket composer need a TicketReplyComposer around them.");
  return value;
}
