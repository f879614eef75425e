/*
 * Carries out presses on the cards' buttons and marks events as seen, for the rows of one chat. A
 * press is routed first by the event it came from, then by the button's type, and last by whether
 * the chat is still active. The hook must run inside the message list, because `useMessageList`
 * throws without its context.
 */
import { copyToClipboard } from "@/foundation/files/clipboard";
import type { ActionButtonPress } from "../../cards/carousel/RichCardCarousel";
import { handleRichButton } from "../../cards/handle-rich-button";
import { measureIn, useLayers } from "../../elements/LayerRoots";
import { openMoment } from "../../moments/open-moment";
import { markEventsSeen, sendMessage, sendRichMessagePostback, trackWidgetEvent } from "../../store/customer-actions";
import { useWidgetStore } from "../../store/store-context";
import { useMessageList } from "./message-list-context";

export function useMessageListActions(chatId: string) {
  const store = useWidgetStore();
  const { scrollToBottom } = useMessageList();
  const { inner } = useLayers();

  function measureButton(element: Element) {
    if (!inner) return undefined;
    const { x, y, width, height } = measureIn(inner, element);
    return { x, y, width, height };
  }

  function handleActionButtonClick({ button, event: eventId, browserEvent }: ActionButtonPress): void {
    const event = store.getEvent(chatId, eventId);
    // Invitations are handed over whole and return here, before the check for an active chat, so
    // their buttons work with no active chat.
    if (event?.properties.invitation) {
      handleRichButton(store, eventId, button);
      if (button.type === "message") scrollToBottom();
      return;
    }
    // The button's own link places the call.
    if (button.type === "phone") trackWidgetEvent(store, "phone_button_clicked");
    // A code stays useful after the chat has ended.
    if (button.type === "copy") return void copyToClipboard(button.value ?? "");
    // Phone tracking and copying are done by now. What follows needs an active chat.
    if (!store.getChat(chatId)?.active) return;

    if (button.type === "message") {
      sendMessage(store, chatId, button.text, { triggeredBy: { type: "action_button", event: eventId, button } });
      scrollToBottom();
    } else if (button.postbackId) {
      sendRichMessagePostback(store, eventId, { id: button.postbackId, toggled: true });
    }
    // Stands apart from the chain above, so a webview button with a `postbackId` sends its
    // postback and opens the page too.
    if (button.type === "webview") {
      const triggeredTarget = measureButton(browserEvent.currentTarget);
      openMoment(store, { url: button.value, source: "rich_message", triggeredTarget, event });
    }
  }

  return { handleActionButtonClick, markAsSeen: (eventId: string) => markEventsSeen(store, chatId, eventId) };
}
