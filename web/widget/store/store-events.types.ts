/*
 * Types the traffic on the store's emitter by mapping each event name to the payload its listeners
 * receive. The snake_case names of applied actions are action types in lower case, which
 * `createWidgetStore` emits once the reducer has run, so a listener finds the state already
 * changed. A `request_` event also carries two callbacks, through which its handler accepts or
 * refuses the change. Replies such as `send_form_success` are events of their own.
 */
import type { ApplicationState } from "./application.types";
import type { ChatUpdate, CustomerField, EventUpdate, RichButton, WidgetEvent } from "./records.types";
import type { ConnectionState } from "./state.types";
import type { MomentData, ViewName } from "./views.types";

/** Whoever handles a request must call one of these. */
interface Pending {
  /**
   * Accepts the request. A requested chat update reaches the state only after this call, and the
   * caller's promise then resolves.
   */
  resolve: () => void;
  /**
   * Refuses the request. The caller's promise rejects with this same reason, and the chat stays as
   * it was.
   */
  reject: (reason?: unknown) => void;
}

/**
 * Travels beside the event instead of inside it, so the file is handed to listeners without
 * becoming a field of the event.
 */
export interface SendMeta {
  file?: File;
}

export interface ChatUpdateMeta {
  source?: string;
}

/**
 * Read from the state after the action, so `data` is what the store now holds for the view, not
 * the patch that was dispatched. `path` is the part of the name after the slash: "Chat/prechat"
 * gives "prechat", while for "Chat" the key is left out.
 */
interface ViewChange {
  name: ViewName;
  path?: string;
  data: unknown;
  viewInfo: { isCurrent: boolean };
}

/**
 * Everything after the method name belongs to `args`, so a call with two arguments is a tuple of
 * four.
 */
export type ElementCall = [selector: string, method: string, ...args: unknown[]];
export type ElementQuery = [selector: string, names: string[]];
export type ElementProperties = Record<string, unknown>;

export interface ResizeRequest {
  width?: string;
  height?: string;
  ignoreHorizontalOffset?: boolean;
}

export interface SentForm {
  steps: { heading?: string; answers: { label: string; value: string }[] }[];
  replyTo: string;
  website: { title?: string; url: string };
  name: string;
  attachments: unknown[];
}

export interface SentTicket {
  requester: { name: string; email: string };
  subject: string;
  message: { text: string };
  organizationID?: string;
  licenseID?: number;
  assignment: { team: { ID: string }; agent: null };
  teamIDs: string[];
  /**
   * The literal type makes the flag mandatory: a ticket with `false`, or without the flag, doesn't
   * compile.
   */
  isBooster: true;
}

/** Everything on the store's emitter, with its payload. */
export type WidgetStoreEvents = {
  // Applied actions.
  add_event: { chat: string; event: WidgetEvent };
  /**
   * Without meta the key is absent, not set to undefined.
   */
  send_event: { chat: string; event: WidgetEvent; meta?: SendMeta };
  update_event: { chat: string; id: string; data: EventUpdate };
  remove_event: { chat: string; id: string };
  update_chat: { id: string; data: ChatUpdate };
  add_view: ViewChange;
  update_view: ViewChange;
  set_current_view: ViewChange;
  /**
   * The whole application state after the change, even if the action set a single field.
   */
  set_application_state: ApplicationState;
  set_connection_state: ConnectionState;
  request_update_event: { chat: string; id: string; data: EventUpdate } & Pending;
  request_update_chat: { id: string; data: ChatUpdate; meta?: ChatUpdateMeta } & Pending;

  // From the widget to its driver.
  start_chat: { chatId: string };
  start_chat_again: { chatId: string };
  request_prechat: { chatId: string };
  request_history: { chatId: string };
  clear_chat: { chatId: string };
  mark_events_seen: { chatId: string; seenUpTo: number };
  set_sneak_peek: { chatId: string; text: string };
  /** The customer sends the files in the drawer. Those that are still uploading follow once they can. */
  send_file_events: { chatId: string };
  greeting_displayed: { event: WidgetEvent };
  greeting_dismissed: { event: WidgetEvent };
  rich_greeting_button_clicked: { button: RichButton; event: WidgetEvent | undefined };
  update_customer: Partial<Record<CustomerField, string>>;
  set_customer_attributes: Record<string, string | number>;
  /**
   * Not a `Pending`, because accepting this request means handing over a token.
   */
  request_customer_token: { resolve: (token: string) => void; reject: (reason?: unknown) => void };
  send_form: SentForm;
  send_fernholt_form: SentTicket;
  sending_product_card_postback: { eventId: string; postbackId: string };
  track_event: { name: string; properties?: Record<string, unknown> };
  mobile_wrapper_minimize_intent: undefined;
  "refresh-page": undefined;

  // The driver's responses.
  customer_update_succeeded: { field: CustomerField };
  customer_update_failed: { field: CustomerField };
  send_form_success: unknown;
  send_form_error: unknown;
  send_fernholt_form_success: unknown;
  send_fernholt_form_error: unknown;
  incoming_rich_message_postback: { eventId: string; postbackId: string };

  // Between the widget's views.
  /** For a control that goes away when it is pressed, such as "Send again". On a phone, it would open the keyboard. */
  focus_message_box: undefined;
  /**
   * The payload may be missing, so a listener has to check it before reading `nextMoment`.
   */
  request_expand_moment: { nextMoment: MomentData } | undefined;
  request_close_moment: undefined;

  // To and from the host page.
  "resize-request": ResizeRequest;
  "resize-request-done": undefined;
  "resize-to-dimensions": { ignoreHorizontalOffset?: boolean } | undefined;
  "resize-to-theme-size": undefined;
  "resize-to-theme-size-done": undefined;
  "render-minimized": undefined;
  "render-image-lightbox": undefined;
  "remove-image-lightbox": undefined;
  "call-element-method": ElementCall;
  "call-lightbox-element-method": ElementCall;
  "get-element-properties-request": ElementQuery;
  "get-element-properties-response": ElementProperties;
  "get-lightbox-element-properties": ElementQuery;
  "get-lightbox-element-properties-response": ElementProperties;
  "set-live-announcer-message": { message: string; ariaLevel: "polite" | "assertive" };
};
