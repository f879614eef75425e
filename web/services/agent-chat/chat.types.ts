/** Wire types of the agent-chat service, used for HTTP, the socket and the caches. */

export const ChatEventType = {
  File: "file",
  Message: "message",
  Form: "form",
  FilledForm: "filled_form",
  RichMessage: "rich_message",
  Custom: "custom",
  SystemMessage: "system_message",
  System: "system",
} as const;
export type ChatEventType = (typeof ChatEventType)[keyof typeof ChatEventType];

export const EventVisibility = {
  All: "all",
  /** Internal notes and lines that customers never get to see. */
  Agents: "agents",
} as const;
export type EventVisibility = (typeof EventVisibility)[keyof typeof EventVisibility];

export const FormFieldType = {
  Header: "header",
  Subject: "subject",
  Name: "name",
  Email: "email",
  Question: "question",
  Textarea: "textarea",
  Date: "date",
  Radio: "radio",
  Checkbox: "checkbox",
  Select: "select",
  GroupChooser: "group_chooser",
} as const;
export type FormFieldType = (typeof FormFieldType)[keyof typeof FormFieldType];

export const RichMessageTemplate = {
  Cards: "cards",
  Stickers: "sticker",
  QuickReplies: "quick_replies",
  Ecommerce: "ecommerce",
} as const;
export type RichMessageTemplate = (typeof RichMessageTemplate)[keyof typeof RichMessageTemplate];

export const SystemEventSource = {
  CDP: "cdp",
  Messaging: "messaging",
  Ticketing: "ticketing",
  AiAgents: "ai_agents",
  Omnichannel: "omnichannel",
} as const;
export type SystemEventSource = (typeof SystemEventSource)[keyof typeof SystemEventSource];

export const SystemEventSubtype = {
  StoreOrderWasCreated: "store_order_was_created",
  StoreProductAddedToCart: "store_product_added_to_cart",
  StoreProductRemovedFromCart: "store_product_removed_from_cart",
  Summary: "summary",
  CustomSkillStarted: "custom_skill_started",
  CustomSkillCompleted: "custom_skill_completed",
  CustomSkillFailed: "custom_skill_failed",
  CustomSkillAwaitingFeedback: "custom_skill_awaiting_feedback",
  TicketCreated: "ticket_created",
  OptedIn: "opted_in",
  OptedOut: "opted_out",
  Help: "help",
} as const;
export type SystemEventSubtype = (typeof SystemEventSubtype)[keyof typeof SystemEventSubtype];

export const SystemMessageType = {
  AgentAdded: "agent_added",
  AgentLeft: "agent_left",
  AgentRemoved: "agent_removed",
  ArchivedByInactivity: "routing.archived_inactive",
  ArchivedCustomerDisconnected: "archived_customer_disconnected",
  ArchivedDueToNoAgentsAvailable: "routing.archived_offline",
  AutomationBotTextMessage: "automation_bot_text_message",
  ChatAssignedOther: "routing.assigned_other",
  ChatClosedDueToInactivity: "chat_closed_due_to_inactivity",
  ChatRatingComment: "rating_comment",
  ChatTransferred: "chat_transferred",
  CustomerAdded: "customer_added",
  CustomerBanned: "customer_banned",
  CustomerLeft: "customer_left",
  CustomerLeftChat: "visitor_left_chat",
  CustomerRemoved: "customer_removed",
  /** The service spells it with one "r". */
  CustomerTransferredDueToInactivity: "visitor_transfered_due_to_inactivity",
  CustomerUpdated: "customer_updated",
  Idle: "routing.idle",
  ManuallyArchivedByAgent: "manual_archived_agent",
  ManuallyArchivedByCustomer: "manual_archived_customer",
  NewConversationNewChat: "new_conversation.new_chat",
  NewConversationOldChat: "new_conversation.old_chat",
  QueuedDueToAgentRemoved: "routing.unassigned_deleted",
  RateCanceled: "rating.chat_rating_canceled",
  RateCommentedOnly: "rating.chat_commented",
  Rated: "rated",
  RatedOnly: "rating.chat_rated",
  ReassignedDueToAgentJoin: "agent_joined",
  RoutingArchivedDeleted: "routing.archived_deleted",
  RoutingArchivedDisconnected: "routing.archived_disconnected",
  RoutingArchivedOther: "routing.archived_other",
  RoutingArchivedRemotelySignedOut: "routing.archived_remotely_signed_out",
  RoutingArchivedSignedOut: "routing.archived_signed_out",
  RoutingAssignedDisconnected: "routing.assigned_disconnected",
  RoutingUnassignedOther: "routing.unassigned_other",
  SystemArchived: "system_archived",
  TicketCreated: "ticket_created",
  TranscriptRequested: "transcript_requested",
  TranscriptSent: "transcript_sent",
  Transferred: "transferred",
  TransferredDueToAgentLogout: "routing.assigned_signed_out",
  TransferredDueToAgentRemoteLogout: "routing.assigned_remotely_signed_out",
  TransferredDueToAgentRemoved: "routing.assigned_deleted",
  TransferredDueToInactivity: "routing.assigned_inactive",
  UnassignedDisconnected: "routing.unassigned_disconnected",
  UnassignedRemotelySignedOut: "routing.unassigned_remotely_signed_out",
  UnassignedSignedOut: "routing.unassigned_signed_out",
} as const;
export type SystemMessageType = (typeof SystemMessageType)[keyof typeof SystemMessageType];

export const ChatUserType = { Agent: "agent", Customer: "customer" } as const;
export type ChatUserType = (typeof ChatUserType)[keyof typeof ChatUserType];

/** Properties by namespace, then by name. */
export type NamespacedProperties = Record<string, Record<string, unknown> | undefined>;

export interface ChatUser {
  /** The e-mail in lower case for an agent, the customer id for a customer. */
  id: string;
  type: ChatUserType;
  name?: string;
  email?: string;
  avatar?: string;
  /** In the chat right now. */
  present: boolean;
  /** An agent with `all` is the assignee, one with `agents` supervises. */
  visibility: EventVisibility;
  events_seen_up_to?: string;
  relationship_level?: string | null;
  /** A customer's identities on messaging channels. */
  omnichannel?: { instagram?: { username?: string }[] };
}

export interface FormField {
  id?: string;
  type: FormFieldType;
  label?: string;
  required?: boolean;
  value?: string;
  answer?: { id?: string; label?: string; group_id?: number } | string;
  answers?: { id?: string; label: string }[];
  options?: { id: string; label: string; group_id?: number }[];
}

export interface RichMessageButton {
  type?: "message" | "url" | "phone" | "webview" | "cancel";
  text: string;
  value?: string;
  postback_id?: string;
  user_ids?: string[];
}

export interface RichMessageElement {
  title?: string;
  subtitle?: string;
  image?: {
    url: string;
    name?: string;
    alternative_text?: string;
    content_type?: string;
    width?: number;
    height?: number;
  };
  buttons?: RichMessageButton[];
  /** On product cards. */
  ecommerce?: { product_id?: string; label?: string; options?: { option_id: string }[] };
}

interface EventBase {
  id: string;
  created_at: string;
  /** Absent for system messages and system events. */
  author_id?: string;
  visibility?: EventVisibility;
  properties?: NamespacedProperties;
}

export interface MessageEvent extends EventBase {
  type: "message";
  text: string;
  /** Chosen by the sender. The composer puts its request id here; an AI agent, the id of its response. */
  custom_id?: string;
}

export interface FileEvent extends EventBase {
  type: "file";
  url: string;
  name: string;
  content_type?: string;
  size?: number;
  width?: number;
  height?: number;
  thumbnail_url?: string;
  thumbnail2x_url?: string;
  alternative_text?: string;
  /** Chosen by the sender. */
  custom_id?: string;
}

export interface FormEvent extends EventBase {
  type: "form" | "filled_form";
  form_id: string;
  form_type?: string;
  fields: FormField[];
}

export interface RichMessageEvent extends EventBase {
  type: "rich_message";
  template_id: RichMessageTemplate;
  elements: RichMessageElement[];
}

export interface SystemMessageEvent extends EventBase {
  type: "system_message";
  text: string;
  system_message_type: SystemMessageType | (string & {});
  text_vars?: Record<string, string>;
}

export interface SystemEvent extends EventBase {
  type: "system";
  source: SystemEventSource;
  subtype: SystemEventSubtype | (string & {});
  /** The version of the `details` format. */
  version?: number;
  /** A JSON-encoded object. */
  details?: string;
}

export interface CustomEvent extends EventBase {
  type: "custom";
  content?: unknown;
}

export type ChatEvent =
  MessageEvent | FileEvent | FormEvent | RichMessageEvent | SystemMessageEvent | SystemEvent | CustomEvent;

/** An event as an agent sends it; the service adds id, time, author and file metadata. */
export type NewChatEvent =
  | Pick<FileEvent, "type" | "url" | "visibility" | "properties">
  | (Exclude<ChatEvent, FileEvent> extends infer Event
      ? Event extends ChatEvent
        ? Omit<Event, "id" | "created_at" | "author_id">
        : never
      : never);

export interface ChatAccess {
  group_ids: number[];
}

export interface ThreadQueue {
  position: number;
  wait_time: number;
  queued_at: string;
}

export interface ThreadProperties extends NamespacedProperties {
  routing?: { pinned?: boolean; continuous?: boolean; idle?: boolean; [name: string]: unknown };
  rating?: { score?: 0 | 1; comment?: string; [name: string]: unknown };
  /** Whether an order was placed during the thread, and whether one followed it. */
  ecommerce?: { has_sale?: boolean; has_indirect_sale?: boolean };
}

export interface ThreadSummary {
  id: string;
  active: boolean;
  created_at: string;
  user_ids: string[];
  access?: ChatAccess;
  /** Present while the thread waits in the queue. */
  queue?: ThreadQueue;
  properties?: ThreadProperties;
  tags?: string[];
}

/** A thread summary that the service generated at an agent's request. */
export interface ConversationSummary {
  status: "ok" | "error";
  version?: 0 | 1;
  /** A list of points from version 1 on; plain text before that. */
  content?: { title?: string; summary_bullets?: string[]; text?: string };
  text?: string;
}

export interface Thread extends ThreadSummary {
  previous_thread_id?: string;
  next_thread_id?: string;
  /** The seconds that the customer waited in the queue. */
  queues_duration?: number;
  /** What the website had set for the visitor when the thread started. */
  custom_variables?: { key: string; value: string }[];
  summary?: ConversationSummary;
  events?: ChatEvent[];
}

export interface LastEvent {
  event: ChatEvent;
  thread_id: string;
  thread_created_at: string;
}

export interface ChatSummary {
  id: string;
  users: ChatUser[];
  last_thread_summary: ThreadSummary;
  last_event_per_type: Partial<Record<ChatEventType, LastEvent>>;
  properties?: NamespacedProperties;
  access?: ChatAccess;
}

/** The response of `get_chat`: the chat with one of its threads. */
export interface Chat {
  id: string;
  users: ChatUser[];
  properties?: NamespacedProperties;
  access?: ChatAccess;
  thread?: Thread;
}

/** The segment of a chat list's path that names its view. */
export const ChatViewType = {
  My: "my",
  All: "all",
  Queued: "queued",
  Unassigned: "unassigned",
  Supervised: "supervised",
  Messenger: "messenger",
  Twilio: "twilio",
  Sms: "sms",
  WhatsApp: "whatsapp",
  Instagram: "instagram",
  Telegram: "telegram",
  AiAgentActive: "active",
} as const;
export type ChatViewType = (typeof ChatViewType)[keyof typeof ChatViewType];

export const ThreadState = { Active: "active", Closed: "closed", Idle: "idle" } as const;
export type ThreadState = (typeof ThreadState)[keyof typeof ThreadState];

/** A chat's relation to the signed-in agent. Kept in storage, so the values must stay. */
export const ChatType = {
  My: "my",
  Queued: "queued",
  Unassigned: "unassigned",
  Supervised: "supervised",
  Other: "other",
  AiAgent: "ai_agent",
} as const;
export type ChatType = (typeof ChatType)[keyof typeof ChatType];

export interface Page {
  next_page_id?: string;
  previous_page_id?: string;
}

export interface ListChatsRequest {
  filters?: {
    /** Include chats whose newest thread is open. Defaults to true. */
    include_active?: boolean;
    /** Include chats whose newest thread is closed. Defaults to false. */
    include_inactive?: boolean;
    include_chats_without_threads?: boolean;
    group_ids?: number[];
    /** Filters by properties of the chat or its newest thread: `routing.pinned` true finds unassigned chats. */
    properties?: NamespacedProperties;
  };
  sort_order?: "asc" | "desc";
  /** Chats on a page, at most 100. */
  limit?: number;
  page_id?: string;
}

export interface ListChatsResponse extends Page {
  chats_summary: ChatSummary[];
  found_chats: number;
}

export interface ListThreadsRequest {
  chat_id: string;
  sort_order?: "asc" | "desc";
  limit?: number;
  page_id?: string;
}

export interface ListThreadsResponse extends Page {
  threads: Thread[];
  found_threads: number;
}

/** A closed conversation. The archive lists threads, so a chat appears once per thread. */
export interface ArchivedChat {
  id: string;
  users: ChatUser[];
  properties?: NamespacedProperties;
  access?: ChatAccess;
  thread: Thread & { previous_accessible_thread_id?: string; next_accessible_thread_id?: string };
}

export interface ListArchivesRequest {
  filters?: {
    query?: string;
    from?: string;
    to?: string;
    chat_ids?: string[];
    thread_ids?: string[];
    [name: string]: unknown;
  };
  highlights?: { pre_tag: string; post_tag: string };
  sort_order?: "asc" | "desc";
  limit?: number;
  page_id?: string;
}

export interface ListArchivesResponse extends Page {
  chats: ArchivedChat[];
  found_chats: number;
  /** Search matches by thread id: the field and its text, marked with the request's highlight tags. */
  highlights?: Record<string, { field: string; highlight: string }[]>;
}

export interface StartChatRequest {
  chat: {
    access?: ChatAccess;
    properties?: NamespacedProperties;
    thread?: { events?: NewChatEvent[] };
    users?: { id: string; type: "customer" }[];
  };
}

export interface ResumeChatRequest {
  chat: {
    id: string;
    access?: ChatAccess;
    properties?: NamespacedProperties;
    thread?: { events?: NewChatEvent[] };
  };
  continuous?: boolean;
}

export interface TransferCandidate {
  agent_id: string;
  total_active_chats: number;
}

export interface SendTranscriptRequest {
  chat_id: string;
  thread_id: string;
  recipient: string;
  include_geolocation: boolean;
  include_referrer: boolean;
  include_session_fields: boolean;
  include_supervisors_and_private_notes: boolean;
  include_system_messages: boolean;
  use_visitor_timezone: boolean;
}
