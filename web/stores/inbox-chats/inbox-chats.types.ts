import type { ChatType, EventVisibility } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { TelegramBanTarget } from "@/services/telegram/telegram.types";
import type { WhatsAppBanTarget } from "@/services/whatsapp/whatsapp.types";

/** `Detailed` also shows the chats of the agent's teams. */
export const ListMode = { Default: "default", Detailed: "detailed" } as const;
export type ListMode = (typeof ListMode)[keyof typeof ListMode];

export const EditorMode = {
  /** Seen by the customer. */
  Message: "message",
  Note: "note",
  /** A supervisor's note. */
  Supervised: "supervised",
} as const;
export type EditorMode = (typeof EditorMode)[keyof typeof EditorMode];

export const SneakPeekType = { Customer: "customer", Agent: "agent" } as const;
export type SneakPeekType = (typeof SneakPeekType)[keyof typeof SneakPeekType];

export const InboxChatModalType = {
  BanCustomer: "ban-customer",
  BanWhatsAppCustomer: "ban-whatsapp-customer",
  BanTelegramCustomer: "ban-telegram-customer",
  UnbanCustomer: "unban-customer",
  UnbanWhatsAppCustomer: "unban-whatsapp-customer",
  UnbanTelegramCustomer: "unban-telegram-customer",
  CloseConfirmation: "close-confirmation",
  SendTranscript: "send-transcript",
  Transfer: "transfer",
  ApplicationAction: "application-action",
  ChatCannedResponse: "chat-canned-response",
  SaveArchiveView: "save-archive-view",
  EditArchiveView: "edit-archive-view",
  DeleteArchiveView: "delete-archive-view",
} as const;
export type InboxChatModalType = (typeof InboxChatModalType)[keyof typeof InboxChatModalType];

type TelegramCustomer = TelegramBanTarget & { customerName?: string };

interface InboxChatModalProps {
  "ban-customer": { customerId: string };
  "ban-whatsapp-customer": WhatsAppBanTarget;
  "ban-telegram-customer": TelegramCustomer;
  "unban-customer": { customer: Customer };
  "unban-whatsapp-customer": WhatsAppBanTarget;
  "unban-telegram-customer": TelegramCustomer;
  "close-confirmation": { chatId: string };
  "send-transcript": { chatId: string; threadId: string };
  transfer: { chatId: string };
  "application-action": { url: string; label: string };
  /** The group is 0 when the composer has no team. */
  "chat-canned-response": { groupId: number };
  "save-archive-view": { isShared: boolean };
  "edit-archive-view": { viewId: string };
  "delete-archive-view": { viewId: string };
}

export type InboxChatModal = {
  [Type in InboxChatModalType]: { type: Type; props: InboxChatModalProps[Type] };
}[InboxChatModalType];

export interface DisplayedChat {
  chatId: string;
  /** The list that the chat was opened from. */
  type: ChatType;
}

export interface PendingEventPayload {
  chatId: string;
  text: string;
  visibility: EventVisibility;
  requestId: string;
  formatting?: "commonmark";
}

/** An outgoing message that the service hasn't confirmed yet. */
export interface PendingEvent {
  id: string;
  status: "pending" | "error";
  requestId: string;
  payload: PendingEventPayload;
  /** Milliseconds since the epoch. */
  createdAt: number;
  /** The newest event of the thread when the message was written. */
  lastEventId?: string;
}

export interface TypingIndicator {
  author_id: string;
  is_typing: boolean;
  visibility?: EventVisibility;
  timestamp?: number;
}

export interface SneakPeek {
  author_id: string;
  text: string;
  /** Milliseconds since the epoch. */
  timestamp: number;
  type: SneakPeekType;
}

export type SneakPeeks = Partial<Record<SneakPeekType, SneakPeek>>;

export interface AiRefinementState {
  loading: boolean;
  success: boolean;
  /** The refinement that awaits the agent's text, and the control that it was chosen with. */
  inlineOption: string | null;
  inlinePlacement: string | null;
}

export interface ThreadSummaryGenerationState {
  loading: boolean;
  error: boolean;
  completed: boolean;
}

export interface UsedCannedResponse {
  id: number;
  type: "manual" | "event";
  placement?: string;
}

/** An uploaded file that is still to be sent. */
export interface DraftFile {
  id: string;
  url?: string;
  name: string;
  /** The MIME type. */
  type: string;
  /** In bytes. */
  size: number;
}

/** A custom form queued in the composer. */
export interface DraftCustomForm {
  ID: string;
  name: string;
  /** The same for every attempt, so that a form whose response was lost arrives once. */
  requestId?: string;
}

export interface AudioPlayerState {
  isPlaying: boolean;
  error?: string;
}

export type CustomFormsTooltipState = "pending" | "shown" | "closed";
export type SortOrder = "asc" | "desc";

/** A stretch of a draft that has one format. */
export interface DraftRun {
  text: string;
  /** The editor's format flags. */
  format: number;
  url?: string;
}
