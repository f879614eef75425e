/*
 * Polls for a greeting that suits the visitor and keeps at most one as the current invitation in
 * the store. A greeting from the service is turned into a widget event, marked as current and
 * added, and the one before it is removed. Dismissals and button clicks are reported back. The
 * `current` ID ties this together, since it tells a dismissed greeting from one that was merely
 * replaced.
 */
import type { Greeting, GreetingButton } from "@/services/configuration/greetings/greetings.types";
import { getCurrentGreeting, getVisibleGreetingId, isGreetingHidden } from "@/widget/store/conditions";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import { quintaroChatId } from "@/widget/store/ids";
import type { EventInput, RichButton } from "@/widget/store/records.types";
import type { WidgetSession } from "../widget-session.types";
import { request } from "./customer-api";
import { type Driver, warn } from "./driver";
import { toTarget } from "./widget-events";

/**
 * In milliseconds. A new check starts at this pace even if the last one hasn't been answered.
 */
const POLL_INTERVAL = 1000;

/**
 * A postback button of a greeting dismisses it, so it takes the widget's "cancel" type.
 */
const toButton = ({ type, text, value, role, postback_id }: GreetingButton, session: WidgetSession): RichButton => ({
  type: type === "postback" ? "cancel" : type,
  text,
  value: toTarget(value, session),
  role,
  postbackId: postback_id,
});

export function toGreetingEvent(
  { id, rich_message, properties }: Greeting,
  session: WidgetSession,
): Omit<EventInput, "author"> {
  // Only the first element is used. A greeting without rich content gets no buttons and takes its
  // text from the properties.
  const { title, subtitle, image, buttons: given = [] } = rich_message?.elements[0] ?? {};
  const buttons = given.map((button) => toButton(button, session));
  // Derived from the greeting's ID, so the same greeting gets the same event ID on every poll and
  // page, and `check` can tell that it is already current.
  const uniqueId = `greeting-${id}`;
  const common = {
    invitation: true,
    uniqueId,
    addon: properties.addon || undefined,
    isExitIntent: properties.is_exit_intent === "1",
  };
  const event = { id: uniqueId, type: "message" };
  if (rich_message?.template_id === "cards") {
    const card = {
      title,
      subtitle,
      image: image && { url: image.url, alternativeText: image.alternative_text },
      buttons,
    };
    return { ...event, type: "rich_message", properties: { ...common, serverType: "rich_message", card } };
  }
  // Undefined without rich content, but an empty list for rich content that has no buttons.
  const quickReplies = rich_message && buttons;
  return {
    ...event,
    properties: { ...common, serverType: "message", text: title ?? properties["greeting-message_text"], quickReplies },
  };
}

/** Shows the campaigns that fit the visitor. Returns the check for one. */
export function driveGreetings({ store, getSession }: Driver): (isLeaving: boolean) => void {
  const setCurrent = (current: string | null) =>
    store.setApplicationState({ invitation: { ...store.getApplicationState("invitation"), current } });
  const report = (action: string, body?: object) => request(`shop/greeting/${action}`, body).catch(warn);
  /** The visitor's message may wait for a form, with the greeting that it replies to. */
  const hasWritten = () => store.getEvents(quintaroChatId).some(({ own, type }) => own && type === "message");
  // A greeting is for a visitor who has no chat, hasn't written, has the widget minimized and is
  // connected.
  const canGreet = () =>
    !getSession().chat &&
    !hasWritten() &&
    store.getApplicationState("visibility").state === "minimized" &&
    store.getConnectionState() === "connected";

  async function check(isLeaving: boolean): Promise<void> {
    if (!canGreet() || getVisibleGreetingId(store)) return;
    const { greeting } = await request<{ greeting?: Greeting }>("shop/greeting", { is_leaving: isLeaving });
    // Asked again because the visitor may have opened the widget or written while the request was
    // under way.
    if (!greeting || !canGreet()) return;
    const previous = getCurrentGreeting(store);
    const input = {
      ...toGreetingEvent(greeting, getSession()),
      author: getSession().settings.greeter?.id ?? SYSTEM_USER_ID,
    };
    if (input.id === store.getApplicationState("invitation").current) return;
    // Set before the old greeting is removed. Otherwise the `remove_event` handler would still see
    // the old one as current and report it as closed.
    setCurrent(input.id);
    if (previous) store.removeEvent(quintaroChatId, previous.id);
    const event = store.addEvent(quintaroChatId, input);
    // Dismissed on an earlier page, without the service having heard of it.
    if (event && isGreetingHidden(store, event)) store.removeEvent(quintaroChatId, event.id);
  }

  // The widget hides some dismissed greetings and removes others.
  store.on("greeting_dismissed", ({ event }) => store.removeEvent(quintaroChatId, event.id));
  // Reports the removal of the current greeting, whether the visitor dismissed it or `check` found
  // it hidden.
  store.on("remove_event", ({ id }) => {
    if (id === store.getApplicationState("invitation").current) void report("close");
  });
  store.on("rich_greeting_button_clicked", ({ button }) => {
    // A message counts once it starts the chat, and a cancel button dismisses the greeting.
    if (button.type !== "message" && button.type !== "cancel")
      void report("respond", { postback_id: button.postbackId });
  });

  const checkQuietly = (isLeaving: boolean) => void check(isLeaving).catch(warn);
  checkQuietly(false);
  // The last argument is passed to `checkQuietly`, so polling asks as for a visitor who stays. The
  // caller uses the returned function to say that they are leaving.
  setInterval(checkQuietly, POLL_INTERVAL, false);
  return checkQuietly;
}
