/*
 * Connects a Moment to the widget's store in both directions. `momentViewState` reads what the
 * Moment's view needs from the application state and the current chat, and `createMomentActions`
 * turns calls into messages, events and customer updates. The remaining functions read or change
 * the "Moment" view, whose `show` flag and `data` say whether one is open and which. Nothing is
 * cached here: each call reads the store afresh.
 */
import { pickBy } from "es-toolkit";
import { getBackButtonLabel, getCurrentChatId, isTrademarkFooterHidden } from "../store/conditions";
import { sendMessage, sendRichMessagePostback, updateCustomer } from "../store/customer-actions";
import { quintaroChatId } from "../store/ids";
import type { MomentData } from "../store/views.types";
import type { WidgetStore } from "../store/widget-store";

/**
 * `chatServerId` is null unless the current chat is `quintaroChatId` and has a server id. A
 * missing group becomes 0 and an empty language "en".
 */
export function momentViewState(store: WidgetStore) {
  const { license, organizationId, group, language, config, mobile } = store.getApplicationState();
  const chatId = getCurrentChatId(store);
  return {
    licenseId: String(license ?? ""),
    organizationId,
    isFooterHidden: isTrademarkFooterHidden(store),
    chatServerId: chatId === quintaroChatId ? (store.getChat(chatId)?.serverId ?? null) : null,
    unseenCount: store.getUnseenCount(chatId),
    groupId: group ?? 0,
    backButtonLabel: store.getCurrentView() === "Chat" ? store.localize("back_to_chat") : getBackButtonLabel(store),
    language: language || "en",
    themeVariant: config.theme.variant,
    primaryColor: config.theme.colors?.cta,
    ctaText: config.theme.colors?.ctaText,
    mobile,
  };
}

export const closeMoment = (store: WidgetStore) => store.updateView("Moment", { show: false, data: {} });

/** Does nothing once the Moment at `url` has been closed or replaced. */
export function updateMomentData(store: WidgetStore, url: string | undefined, fields: MomentData): void {
  const view = store.getView("Moment");
  // The URL identifies the Moment, so an update that arrives late can't alter its successor,
  // though it does reach one reopened at the same URL. Spreading the old data first keeps the
  // fields that the update doesn't name.
  if (view?.show && view.data.url === url) store.updateView("Moment", { data: { ...view.data, ...fields } });
}

/**
 * A collapsed Moment covers just a bar, so the view counts as uncovered, as it does when there is
 * no Moment.
 */
export function isViewBehindMoment(store: WidgetStore): boolean {
  const view = store.getView("Moment");
  return Boolean(view?.show && !view.data.isCollapsed);
}

interface MomentPostback {
  id: string;
  type?: string;
  toggled?: boolean;
  ecommerce?: { optionId?: string; productId?: string; quantity?: number };
}

/** What a Moment can do in the chat. A postback responds to the event that opened it, so it needs one. */
export function createMomentActions(store: WidgetStore, eventId: string | undefined) {
  function sendPostback({ id, type, toggled, ecommerce }: MomentPostback): void {
    const { optionId, productId, quantity } = ecommerce ?? {};
    // Without `ecommerce` this stays undefined, so the postback doesn't carry a product made of
    // empty fields.
    const product = ecommerce && { option_id: optionId, product_id: productId, quantity };
    if (eventId) sendRichMessagePostback(store, eventId, { id, type, toggled, ecommerce: product });
  }
  return {
    sendMessage({ text, postback }: { text: string | number; postback?: string }): void {
      // `text` may be a number, which has no `trim`, so 42 becomes "42" first.
      sendMessage(store, getCurrentChatId(store), String(text).trim(), postback ? { postback: { id: postback } } : {});
    },
    sendSystemMessage({ text, recipients }: { text: string | number; recipients?: "all" | "agents" }): void {
      const properties = { text: String(text).trim(), recipients };
      store.sendEvent(getCurrentChatId(store), { type: "system_message", properties });
    },
    sendPostback: eventId ? sendPostback : undefined,
    setAttributes: (attributes: Record<string, string | number>) => store.emit("set_customer_attributes", attributes),
    // `pickBy` drops missing and empty fields: a name "Ann" with an empty email passes on just the
    // name, so a blank can't overwrite a known value.
    updateCustomerData: ({ name, email }: { name?: string; email?: string }) =>
      updateCustomer(store, pickBy({ name, email }, Boolean)),
    // The promise settles when a listener of the event calls one of the two callbacks. A preview
    // rejects at once instead of leaving the caller waiting.
    getCustomerToken: () =>
      new Promise<string>((resolve, reject) => {
        if (store.getApplicationState("isPreview")) reject(new Error("A preview has no customer."));
        else store.emit("request_customer_token", { resolve, reject });
      }),
  };
}

export type MomentActions = ReturnType<typeof createMomentActions>;
