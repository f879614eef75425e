/*
 * Joins the widget's store to the visitor's chat session, in both directions. Session updates are
 * written into the store by `syncChat`, and the store's events become requests to the service. In
 * between sits the pre-chat form: messages written before a chat may be held until the form is
 * submitted or disappears. Forms are worked out anew after each change that may affect them, so
 * the handlers share `held` and `isPrechatRequested` rather than calling each other in a fixed
 * order.
 */
import { debounce, throttle } from "es-toolkit";
import type { FormField } from "@/services/agent-chat/chat.types";
import { revertCartChange } from "@/widget/cards/products/cart-quantity";
import { productCardKey } from "@/widget/cards/products/product-card-model";
import { RATE_COMMENT } from "@/widget/forms/form-answers";
import { getCurrentGreeting, isFeatureEnabled } from "@/widget/store/conditions";
import { addSystemNotice } from "@/widget/store/customer-actions";
import { quintaroChatId as chatId } from "@/widget/store/ids";
import type { ChatUpdate, FormAnswers, Postback, WidgetEvent } from "@/widget/store/records.types";
import type { EventsPage } from "../widget-session.types";
import { request } from "./customer-api";
import { driveFiles } from "./drive-files";
import { type Driver, warn } from "./driver";
import { leaveTicket } from "./leave-ticket";
import { dropOldDrafts, SENT_TICKET_ID, syncLocalEvents } from "./local-events";
import { syncChat } from "./sync-chat";
import { keepUnsentMessages } from "./unsent-messages";
import { toWidgetEvent } from "./widget-events";
import { fromEventField, toFilledFields } from "./widget-forms";

const TYPING_PAUSE = 2000;
/** Teammates' pages repeat the sign while somebody types, and say nothing when they pause. */
const TYPING_LAPSE = 6000;
/**
 * The least time, in milliseconds, between two reports of the text being typed.
 */
const SNEAK_PEEK_INTERVAL = 300;

/**
 * The widget's event ID travels as `custom_id`, which ties the service's copy to the local event
 * and keeps a retry from making a second message.
 */
const toMessage = ({ id, properties }: WidgetEvent) => ({ type: "message", text: properties.text, custom_id: id });

/**
 * Handles typing both ways: it shows the agent's typing sign in the widget and reports the
 * visitor's typing with the unsent text.
 */
function driveTyping({ store, on, follow, getSession }: Driver): void {
  let lapse: ReturnType<typeof setTimeout> | undefined;
  function showTyping(isTyping: boolean): void {
    clearTimeout(lapse);
    // Each sign restarts the timer, whose last argument makes it call `showTyping(false)`. With
    // signs at 0 and 4 seconds, the indicator goes at 10 seconds.
    if (isTyping) lapse = setTimeout(showTyping, TYPING_LAPSE, false);
    else if (store.getChat(chatId)?.properties.agentActivity?.mode !== "typing") return;
    store.updateChat(chatId, { properties: { agentActivity: isTyping ? { mode: "typing" } : null } });
  }
  on("typing", showTyping);
  let assigneeId: string | undefined;
  follow(({ chat }) => {
    // The sign belonged to the former assignee, who may not send its end to this visitor any more.
    if (chat?.assigneeId !== assigneeId) showTyping(false);
    assigneeId = chat?.assigneeId;
  });
  // The end of the typing may be missed while the connection is down.
  on("connection", () => showTyping(false));

  const report = (text: string, is_typing: boolean) => {
    // Asked at the time of sending, as a delayed report can fall after the end of the chat.
    if (getSession().chat?.active) request("typing", { text, is_typing }).catch(warn);
  };
  const reportText = throttle((text: string) => report(text, text !== ""), SNEAK_PEEK_INTERVAL);
  // Every keystroke feeds both reports. While the visitor types, the throttled one goes out at
  // most every 300 ms, and 2000 ms after the last keystroke this one sends the same text with
  // `is_typing` false.
  const reportPause = debounce((text: string) => report(text, false), TYPING_PAUSE);
  store.on("set_sneak_peek", ({ text }) => {
    reportText(text);
    reportPause(text);
  });
}

/**
 * Loads earlier events when the widget asks for them, one page at a time.
 */
function driveHistory({ store, getSession }: Driver): void {
  async function load(before: string): Promise<boolean> {
    const { events, hasEarlier } = await request<EventsPage>("history", { before });
    // Events for which `toWidgetEvent` gives nothing are skipped, so a page may add fewer events
    // than it holds.
    store.addHistoryEvents(
      chatId,
      events.flatMap((event) => toWidgetEvent(event, getSession()) ?? []),
    );
    return hasEarlier;
  }
  store.on("request_history", async () => {
    // The first event known to the service marks where the earlier page ends. Local events such as
    // forms or unsent messages have no `serverId` and can't serve as the mark.
    const before = store.getEvents(chatId).find(({ serverId }) => serverId)?.serverId;
    // The flag also keeps a second request from loading the same page while the first is under
    // way.
    if (!before || store.getChat(chatId)?.properties.loadingHistory) return;
    store.updateChat(chatId, { properties: { loadingHistory: true } });
    // When loading fails and yields no result, more history is assumed, so the visitor can try
    // again.
    const hasMoreHistory = (await load(before).catch(warn)) ?? true;
    store.updateChat(chatId, { properties: { loadingHistory: false, hasMoreHistory } });
  });
}

/**
 * Turns the answered fields into a ticket. Each answer goes into the text under its label,
 * including name and e-mail, with a blank line between: "Order\n12\n\nReason\nDamaged".
 */
function toTicket(fields: FormField[]) {
  // Several ticked answers are joined by commas. An empty list gives an empty string, which the
  // filter below then leaves out.
  const textOf = ({ answer, answers }: FormField) =>
    answers?.map(({ label }) => label).join(", ") ?? (typeof answer === "object" ? answer.label : answer);
  // Empty answers become undefined, because the default subject applies to undefined but not to an
  // empty string.
  const [name, email, subject = "Message from the website"] = ["name", "email", "subject"].map(
    (wanted) => fields.filter(({ type }) => type === wanted).map(textOf)[0] || undefined,
  );
  return {
    name,
    email,
    subject,
    text: fields
      .filter(textOf)
      .map((field) => `${field.label}\n${textOf(field)}`)
      .join("\n\n"),
  };
}

/** Connects the widget's main chat to the visitor's chat in the sandbox. */
export function driveChat(driver: Driver): void {
  const { store, act, notify, follow, getSession } = driver;
  const upload = driveFiles(driver);
  const sound = new Audio();
  let isPrechatRequested = false;
  dropOldDrafts(store, getSession());
  /** Messages that wait for the pre-chat form. */
  let held: WidgetEvent[] = [];

  const showDueForms = () => syncLocalEvents(store, getSession(), isPrechatRequested);
  function requestPrechat(): void {
    isPrechatRequested = true;
    store.updateChat(chatId, { properties: { ended: false, startChatAgainPending: true } });
    showDueForms();
  }

  // Runs on session updates. The order matters: the chat is synced first, then the forms that
  // follow from it, and only then can the absence of the pre-chat form be taken as a reason to
  // release the held messages.
  follow((session) => {
    if (session.chat?.active) isPrechatRequested = false;
    const { muted, readyState } = store.getApplicationState();
    // `syncChat` comes first in the condition because it has to run even when the sound is muted.
    if (syncChat(store, session) && !muted && readyState === "ready") {
      sound.src ||= "/app/sounds/message.mp3";
      // Browsers refuse sound until the visitor has interacted with the page.
      sound.play().catch(() => undefined);
    }
    showDueForms();
    // The form that they waited for is gone, as when the last agent has gone offline.
    if (!store.hasEvent(chatId, "prechat")) for (const message of held.splice(0)) deliver(message);
  });
  // Waiting for a microtask lets the change that raised the event finish before the forms are
  // worked out from the store.
  for (const type of ["add_event", "remove_event"] as const) {
    store.on(type, () => queueMicrotask(showDueForms));
  }
  // What waited for the visitor to finish a form is due once they have.
  let begunForms = "";
  store.on("set_application_state", ({ formDrafts }) => {
    const forms = Object.keys(formDrafts).join();
    // Only which forms have a draft is compared, not their content, so typing on in a form that is
    // already begun doesn't trigger this again.
    if (forms !== begunForms) queueMicrotask(showDueForms);
    begunForms = forms;
  });

  // Sends one message and marks it as failed if that doesn't work. The strict comparison with null
  // leaves alone a message that is gone from the store or already has its server ID.
  function deliver(message: WidgetEvent): void {
    driver.deliver([toMessage(message)]).catch(() => {
      // The session may have brought a message whose response was lost.
      if (store.getEvent(chatId, message.id)?.serverId === null)
        store.updateEvent(chatId, message.id, { failed: true });
    });
  }

  // Sends the message at once, or holds it and asks for the pre-chat form. The form is skipped
  // while a chat is active, for a reply to a greeting unless the feature asks for it, and for a
  // last word after the chat has ended.
  function sendMessage(event: WidgetEvent): void {
    const { source, triggeredBy } = event.properties;
    const skipsPrechat =
      getCurrentGreeting(store) && !getSession().chat && !isFeatureEnabled(store, "preChatAfterGreeting");
    // After the end of a chat, the message box is there only for what was begun in it. The form was for that chat, too.
    const isLastWord = store.getChat(chatId)?.properties.ended && !source && !triggeredBy;
    if (!getSession().chat?.active && isFeatureEnabled(store, "preChatForm") && !skipsPrechat && !isLastWord) {
      // Held before the form is requested, so that a submission finds the message in `held`.
      held.push(event);
      // A form that is there already goes on below the message that waits for it.
      store.removeEvent(chatId, "prechat");
      requestPrechat();
      return;
    }
    // A message that came from a button also reports the click, provided that the service knows
    // the event with that button.
    const triggerId = triggeredBy && store.getEvent(chatId, triggeredBy.event)?.serverId;
    if (triggerId && triggeredBy.button.postbackId) {
      notify("buttons", { event_id: triggerId, id: triggeredBy.button.postbackId, is_silent: true });
    }
    deliver(event);
  }

  /** A card with a choice adds to the cart. One without shows a counter, which sets the quantity. */
  async function changeCart(eventId: string, { ecommerce = {} }: Postback): Promise<void> {
    const { product_id, option_id, quantity = 1 } = ecommerce;
    const cards = store.getEvent(chatId, eventId)?.properties.cards;
    const options = cards?.find((card) => card.ecommerce?.productId === product_id)?.ecommerce?.options ?? [];
    const inCart = getSession().cart.find(({ variantId }) => variantId === option_id)?.quantity ?? 0;
    try {
      // The service takes the total, not the difference. With several options, adding 1 to 2 in
      // the cart sends 3. With one option or none, the counter's number is sent as it is.
      await act("cart", { variant_id: option_id, quantity: options.length > 1 ? inCart + quantity : quantity });
    } catch (error) {
      revertCartChange(store, productCardKey(eventId, product_id ?? ""), option_id ?? "");
      addSystemNotice(store, "We couldn't update your cart. Please try again.");
      // Thrown again after the undo, so that `sendPostback` stops before it reports the postback
      // as done.
      throw error;
    }
  }

  async function sendPostback({ properties: { eventId = "", postback } }: WidgetEvent): Promise<void> {
    if (!postback) return;
    if (postback.type === "add_to_cart") await changeCart(eventId, postback);
    else await act("buttons", { event_id: eventId, id: postback.id, is_silent: true });
    // Emitted only after the request has succeeded. A failure ends in the caller's `catch`.
    store.emit("incoming_rich_message_postback", { eventId, postbackId: postback.id });
  }

  function sendNotice({ id, properties: { text, recipients = "all" } }: WidgetEvent): void {
    // The service sends it back, if it is for the customer too.
    store.removeEvent(chatId, id);
    notify("notices", { text, visibility: recipients });
  }

  store.on("send_event", ({ event, meta }) => {
    // The file check has to come first, as an upload is recognised by its `meta` and not by the
    // event's type.
    if (meta?.file) upload(event.id, meta.file);
    else if (event.type === "rich_message_postback") sendPostback(event).catch(warn);
    else if (event.type === "system_message") sendNotice(event);
    else sendMessage(event);
  });

  // Sends a completed form. The returned promise settles the widget's own request, so an error
  // from any awaited step reaches the form as a rejection.
  async function submitForm(
    { id, properties: { formId, formType, fields = [] } }: WidgetEvent,
    answers: FormAnswers,
  ): Promise<void> {
    const filled = toFilledFields(fields, answers);
    if (formType === "ticket") {
      // If the ticket can't be left, the lines below don't run and no answered form or
      // confirmation appears.
      await leaveTicket(driver, id, toTicket(filled));
      const answered = { formType, answered: true, fields: filled.map(fromEventField) };
      store.addEvent(chatId, {
        id: SENT_TICKET_ID,
        type: "form",
        author: store.getSessionUserId(),
        properties: answered,
      });
      addSystemNotice(store, store.localize("all_set_message_received"));
      return;
    }
    // Answers are keyed by field name, so this finds the field by its type first. Empty and
    // missing answers both become undefined.
    const answerTo = (wanted: string) => answers[fields.find(({ type }) => type === wanted)?.name ?? ""] || undefined;
    // Phone number and rating go out before the form itself. If a later request fails, submitting
    // again repeats these.
    if (answerTo("phone")) await act("details", { phone_number: answerTo("phone") });
    if (answerTo("rating"))
      await act("rating", { rate: answerTo("rating"), comment: answers[RATE_COMMENT] || undefined });

    // Taking the messages out of `held` keeps a session update from sending them as well while the
    // request runs.
    const messages = formType === "prechat" ? held.splice(0) : [];
    const form = { type: "filled_form", form_id: formId, form_type: formType, fields: filled };
    // The held messages go ahead of the form in one request. On failure they return to the front:
    // with a and b taken out and c written meanwhile, `held` becomes a, b, c.
    await act("events", { events: [...messages.map(toMessage), form] }).catch((error) => {
      held = [...messages, ...held];
      throw error;
    });
  }

  store.on("request_update_event", ({ id, data, resolve, reject }) => {
    const event = store.getEvent(chatId, id);
    const { answers, reaction } = data.properties ?? {};
    // Updates with answers are form submissions, and others are treated as reactions. One without
    // a reaction sends an empty string.
    const done =
      event && answers
        ? submitForm(event, answers)
        : act("reactions", { event_id: event?.serverId, emoji: reaction ?? "" });
    done.then(resolve, reject);
  });

  // Closing wins over the rest of the update, and a transcript request wins over a rating.
  function updateChat({ active, properties: { rate, rateComment, transcriptSentTo } = {} }: ChatUpdate): Promise<void> {
    if (active === false) return act("close");
    return transcriptSentTo
      ? act("transcript", { email: transcriptSentTo })
      : act("rating", { rate, comment: rateComment ?? undefined });
  }
  store.on("request_update_chat", ({ data, resolve, reject }) => void updateChat(data).then(resolve, reject));

  store.on("request_prechat", requestPrechat);
  store.on("start_chat_again", requestPrechat);
  // The empty list starts the chat without a message.
  store.on("start_chat", () => notify("events", { events: [] }));
  store.on("mark_events_seen", ({ seenUpTo }) => {
    // Before the first chat there is nothing whose reading could be reported.
    if (getSession().chat) notify("seen", { seen_up_to: new Date(seenUpTo).toISOString() });
  });
  driveTyping(driver);
  driveHistory(driver);
  keepUnsentMessages(driver);
}
