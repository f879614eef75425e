/*
 * Carries out a press on a rich message's button: it opens the widget if the button needs it,
 * reports the press, and then acts by the button's type. Everything goes through the store, and
 * the message is found by its event id in the current chat. The order matters, because the last
 * step may remove the very event that the report looks up.
 */
import { copyToClipboard } from "@/foundation/files/clipboard";
import { closeGreeting, hideGreeting, maximizeWidget } from "../launcher/visibility";
import { openMoment } from "../moments/open-moment";
import { getCurrentChatId, getCurrentGreeting } from "../store/conditions";
import { sendMessage } from "../store/customer-actions";
import type { RichButton } from "../store/records.types";
import type { WidgetStore } from "../store/widget-store";

/**
 * A message that isn't the current greeting is simply removed from the chat. The current one is
 * hidden or closed, depending on whether the widget is maximized.
 */
function dismissMessage(store: WidgetStore, chatId: string, eventId: string): void {
  if (getCurrentGreeting(store)?.id !== eventId) store.removeEvent(chatId, eventId);
  // The exit animation of `closeGreeting` plays only beside the launcher.
  else if (store.getApplicationState("visibility").state === "maximized") hideGreeting(store);
  else closeGreeting(store, eventId);
}

export function reportGreetingPress(store: WidgetStore, eventId: string, button: RichButton): void {
  const event = store.getEvent(getCurrentChatId(store), eventId);
  store.emit("rich_greeting_button_clicked", { button, event });
}

/** A press on a greeting's button or quick reply. URL and phone buttons are links, which the browser follows. */
export function handleRichButton(
  store: WidgetStore,
  eventId: string,
  button: RichButton,
  isFromGreeting = false,
): void {
  // Comes before the chat is looked up, so the id below is the one that holds once the widget is
  // open.
  if (button.type === "message" || button.type === "webview") maximizeWidget(store);
  const chatId = getCurrentChatId(store);
  const event = store.getEvent(chatId, eventId);
  // Must precede the switch: after a "cancel" the event may be gone, and the listeners would get
  // none.
  reportGreetingPress(store, eventId, button);

  switch (button.type) {
    case "message":
      sendMessage(store, chatId, button.text, { triggeredBy: { event: eventId, button } });
      store.setCurrentView("Chat");
      break;
    case "webview": {
      const source = isFromGreeting ? "targeted_message" : "rich_message";
      openMoment(store, { url: button.value, wasTriggeredByGreeting: isFromGreeting, source, event });
      break;
    }
    case "cancel":
      // A preview's greeting is the thing on show.
      if (!store.getApplicationState("isPreview")) dismissMessage(store, chatId, eventId);
      break;
    case "copy":
      // Not awaited, so the press ends before the copying does. A button without a value passes an
      // empty text.
      void copyToClipboard(button.value ?? "");
  }
}
