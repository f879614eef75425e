/*
 * Describes the JSON frames exchanged over the agent-chat socket. Outgoing actions are listed in
 * one map that pairs each action name with its request and response shapes, and chat pushes are
 * listed in another that maps each name to its payload. Code can therefore look up the right type
 * from an action's name. These are compile-time types only, so nothing here checks a frame when it
 * arrives.
 */
import type {
  Chat,
  ChatAccess,
  ChatEvent,
  ChatUser,
  ConversationSummary,
  NamespacedProperties,
  NewChatEvent,
  ThreadProperties,
} from "./chat.types";

export interface SocketError {
  type: string;
  message: string;
  data?: Record<string, unknown>;
}

/**
 * The agent-chat socket uses JSON text frames. A response carries its request's `request_id`, and so does any push that
 * the request caused.
 */
export type SocketResponse<Payload = unknown> = { type: "response"; action: string; request_id: string } & (
  | { payload: Payload; error?: undefined }
  | { error: SocketError; payload?: undefined }
);

/**
 * `request_id` is optional because a push may also come from something that this client didn't ask
 * for.
 */
export interface SocketPush<Payload = unknown> {
  type: "push";
  action: string;
  request_id?: string;
  payload: Payload;
}

/**
 * Narrow on `type` first. In a response, testing `error` then tells failure from success, since
 * each branch declares the other's field as undefined.
 */
export type SocketMessage = SocketResponse | SocketPush;

/** The actions that the page can send over the socket. */
export interface SocketActions {
  login: {
    request: { token: string; application: { name: string; version: string } };
    response: Record<string, unknown>;
  };
  /**
   * An undefined request means that the action takes no payload.
   */
  logout: { request: undefined; response: Record<string, never> };
  ping: { request: undefined; response: Record<string, never> };
  send_event: { request: { chat_id: string; event: NewChatEvent }; response: { event_id: string } };
  send_typing_indicator: {
    request: { chat_id: string; is_typing: boolean; visibility: "all" | "agents" };
    response: Record<string, never>;
  };
  multicast: {
    /**
     * The recipients are agents, named by id; the type has no place for customers.
     */
    request: { recipients: { agents: { ids: string[] } }; content: MulticastContent };
    response: Record<string, never>;
  };
  mark_events_as_seen: { request: { chat_id: string; seen_up_to: string }; response: Record<string, never> };
  update_chat_properties: {
    request: { id: string; properties: NamespacedProperties };
    response: Record<string, never>;
  };
  update_thread_properties: {
    request: { chat_id: string; thread_id: string; properties: NamespacedProperties };
    response: Record<string, never>;
  };
  delete_thread_properties: {
    /**
     * Deleting takes lists of names under each key, whereas updating takes the properties with
     * their values.
     */
    request: { chat_id: string; thread_id: string; properties: Record<string, string[]> };
    response: Record<string, never>;
  };
  update_event_properties: {
    request: { chat_id: string; thread_id: string; event_id: string; properties: NamespacedProperties };
    response: Record<string, never>;
  };
  /**
   * The chat is given as `id` here, as in the actions that update its properties, transfer it or
   * follow it. Actions on something inside a chat call it `chat_id`.
   */
  deactivate_chat: { request: { id: string; ignore_requester_presence: boolean }; response: Record<string, never> };
  tag_thread: { request: ThreadTag; response: Record<string, never> };
  untag_thread: { request: ThreadTag; response: Record<string, never> };
  add_user_to_chat: {
    request: {
      chat_id: string;
      user_id: string;
      user_type: "agent" | "customer";
      visibility: "all" | "agents";
      /**
       * Optional here and in removal and transfer, but required when a chat is deactivated.
       */
      ignore_requester_presence?: boolean;
    };
    response: Record<string, never>;
  };
  remove_user_from_chat: {
    request: { chat_id: string; user_id: string; user_type: "agent" | "customer"; ignore_requester_presence?: boolean };
    response: Record<string, never>;
  };
  transfer_chat: {
    request: {
      id: string;
      /**
       * The union ties the kind of target to its ids: agents have string ids, groups have numeric
       * ones. The target may also be left out altogether.
       */
      target?: { type: "agent"; ids: string[] } | { type: "group"; ids: number[] };
      ignore_agents_availability?: boolean;
      ignore_requester_presence?: boolean;
    };
    response: Record<string, never>;
  };
  follow_chat: { request: { id: string }; response: Record<string, never> };
  unfollow_chat: { request: { id: string }; response: Record<string, never> };
  set_away_status: { request: { away: boolean }; response: Record<string, never> };
  /**
   * Maps string keys to lists of strings, so one request can cover several lists of pushes.
   */
  change_push_notifications: { request: { pushes: Record<string, string[]> }; response: Record<string, never> };
}
/**
 * Derived from the map, so an action added there is accepted here without a second edit.
 */
export type SocketAction = keyof SocketActions;

/**
 * Shared by the requests that tag and untag a thread and by the two pushes that report it, so a
 * change here affects both directions.
 */
export interface ThreadTag {
  chat_id: string;
  thread_id: string;
  tag: string;
}

/** What supervisors see of a message while its author types. */
export interface MulticastContent {
  /**
   * The literal `true` makes this a fixed marker that each such multicast must carry.
   */
  agent_message_sneak_peek: true;
  is_typing: boolean;
  thread_id: string;
  message: string;
}

/** Chat pushes. Customer and teammate pushes are defined next to their own types. */
export interface ChatPushes {
  incoming_chat: {
    chat: Chat;
    /**
     * Both lists are optional, so a reader has to cope with either being absent.
     */
    transferred_from?: { agent_ids?: string[]; group_ids?: number[] };
    requester_id?: string;
  };
  incoming_event: { chat_id: string; thread_id: string; event: ChatEvent };
  chat_deactivated: { chat_id: string; thread_id: string; user_id?: string };
  /**
   * This push names the chat `id`, unlike its neighbours, which use `chat_id`.
   */
  chat_access_updated: { id: string; access: ChatAccess };
  chat_transferred: {
    chat_id: string;
    thread_id: string;
    requester_id?: string;
    reason: string;
    /**
     * Agents and groups are separate optional lists here, while the transfer request names one
     * target with a `type`.
     */
    transferred_to: { agent_ids?: string[]; group_ids?: number[] };
    queue?: { position: number; wait_time: number; queued_at: string };
  };
  user_added_to_chat: { chat_id: string; thread_id: string; user: ChatUser; requester_id?: string; reason?: string };
  user_removed_from_chat: {
    chat_id: string;
    thread_id: string;
    user_id: string;
    requester_id?: string;
    reason?: string;
  };
  incoming_typing_indicator: {
    chat_id: string;
    thread_id: string;
    /**
     * `timestamp` is a number, whereas times such as `queued_at` are strings, so the two can't be
     * compared directly.
     */
    typing_indicator: { author_id: string; visibility: "all" | "agents"; timestamp: number; is_typing: boolean };
  };
  /** What the customer has typed so far. */
  incoming_sneak_peek: {
    chat_id: string;
    thread_id: string;
    sneak_peek: { author_id: string; text: string; timestamp: number };
  };
  /**
   * The payload has no chat id: the only pointer to the conversation is the `thread_id` inside the
   * content.
   */
  incoming_multicast: { author_id: string; content: MulticastContent };
  events_marked_as_seen: { chat_id: string; user_id: string; seen_up_to: string };
  event_properties_updated: { chat_id: string; thread_id: string; event_id: string; properties: NamespacedProperties };
  event_properties_deleted: {
    chat_id: string;
    thread_id: string;
    event_id: string;
    /**
     * Names of the deleted properties, grouped by key; their former values aren't sent.
     */
    properties: Record<string, string[]>;
  };
  thread_properties_updated: { chat_id: string; thread_id: string; properties: ThreadProperties };
  thread_properties_deleted: { chat_id: string; thread_id: string; properties: Record<string, string[]> };
  thread_tagged: ThreadTag;
  thread_untagged: ThreadTag;
  thread_summary_set: { chat_id: string; thread_id: string; summary: ConversationSummary };
  /**
   * The payload is itself an array, so one push can update the positions of several threads.
   */
  queue_positions_updated: { chat_id: string; thread_id: string; queue: { position: number; wait_time: number } }[];
}
