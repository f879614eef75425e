import { parseJsonSafe } from "@/foundation/storage/json";
import { getCurrentGreeting, isFeatureEnabled } from "@/widget/store/conditions";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import { getUploads } from "@/widget/store/drafts";
import { quintaroChatId as chatId } from "@/widget/store/ids";
import type { WidgetEvent } from "@/widget/store/records.types";
import type { Driver } from "./driver";

/** Undefined for visitors who block all cookies. */
function getStorage(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    return undefined;
  }
}

const getKey = (visitorId: string) => `ruxo.widget.unsent.${visitorId}`;

/** The preview belongs to the page, and so does an upload that isn't complete. */
function toStoredFile(event: WidgetEvent): WidgetEvent {
  const { link, fileType, failReason } = event.properties;
  const lost = !link && { failed: true, failReason: failReason ?? "This file wasn't uploaded. Please add it again." };
  return {
    ...event,
    properties: { ...event.properties, url: fileType === "image" ? link : null, sending: false, ...lost },
  };
}

/** The service closes a greeting when the visitor leaves its page, but the reply or form that waits belongs to it. */
function restoreGreeting({ store, getSession, notify }: Driver, greeting: WidgetEvent): void {
  if (getSession().chat) return;
  const author = getSession().settings.greeter?.id ?? SYSTEM_USER_ID;
  store.addEvent(chatId, { ...greeting, author, seen: true });
  store.setApplicationState({ invitation: { ...store.getApplicationState("invitation"), current: greeting.id } });
  notify("reopen-greeting");
  if (!store.hasEvent(chatId, "prechat") || !isFeatureEnabled(store, "preChatAfterGreeting")) return;
  // The page began with the form, which belongs below.
  store.removeEvent(chatId, "prechat");
  store.emit("request_prechat", { chatId });
}

/**
 * The messages that the service hasn't confirmed follow the visitor to the next page. There they are sent again under
 * the same id, by which the service knows those that have arrived. One that had failed waits for the visitor to do so,
 * and so do the files in the upload drawer. A greeting comes along with the reply to it, or with the form before
 * that. Call it when the store's messages can be sent.
 */
export function keepUnsentMessages(driver: Driver): void {
  const { store, getSession } = driver;
  const storage = getStorage();
  if (!storage) return;
  const key = getKey(getSession().visitor.id);
  const arrived = new Set(getSession().chat?.events.map((event) => "custom_id" in event && event.custom_id));
  for (const event of parseJsonSafe<WidgetEvent[]>(storage.getItem(key)) ?? []) {
    if (arrived.has(event.id)) continue;
    if (event.properties.invitation) restoreGreeting(driver, event);
    else if (event.failed || event.type === "file") store.addEvent(chatId, event);
    else store.sendEvent(chatId, event);
  }

  let saved: WidgetEvent[] | undefined;
  function save(): void {
    const events = store.getEvents(chatId);
    if (events === saved) return;
    saved = events;
    const messages = events.filter(({ own, type, serverId }) => own && type === "message" && !serverId);
    const greeting = getSession().chat ? undefined : getCurrentGreeting(store);
    const hasReply = messages.length > 0 || (greeting?.seen && store.hasEvent(chatId, "prechat"));
    const unsent = [(hasReply && greeting) || [], messages, getUploads(store, chatId).map(toStoredFile)].flat();
    if (unsent.length > 0) storage?.setItem(key, JSON.stringify(unsent));
    else storage?.removeItem(key);
  }
  save();
  store.subscribe(save);
}
