import { uniqBy } from "es-toolkit";
import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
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
    return localStorage;
  } catch {
    return undefined;
  }
}

/** Each page has an entry of its own. A new page takes them all over, also from one that is still open. */
function takeStored(storage: Storage, prefix: string): WidgetEvent[] {
  const keys = Object.keys(storage).filter((key) => key.startsWith(prefix));
  const events = keys.flatMap((key) => parseJsonSafe<WidgetEvent[]>(storage.getItem(key)) ?? []);
  for (const key of keys) storage.removeItem(key);
  return uniqBy(events, ({ id }) => id);
}

const isOld = ({ timestamp }: WidgetEvent) => Date.now() - timestamp > MS_PER_HOUR;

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
 * The messages that the service hasn't confirmed follow the visitor to the next page, also in another tab. There they
 * are sent again under the same id, by which the service knows those that have arrived. One that has failed, or that is
 * older than an hour, waits for the visitor to do so, and so do the files in the upload drawer. What needs the pre-chat
 * form is sent with it at any age. A greeting comes along with the reply to it, or with the form before that. Call it
 * when the store's messages can be sent.
 */
export function keepUnsentMessages(driver: Driver, needsPrechat: (message: WidgetEvent) => boolean): void {
  const { store, getSession } = driver;
  const storage = getStorage();
  if (!storage) return;
  const prefix = `ruxo.widget.unsent.${getSession().visitor.id}.`;
  const key = prefix + crypto.randomUUID();
  const arrived = new Set(getSession().chat?.events.map((event) => "custom_id" in event && event.custom_id));
  for (const event of takeStored(storage, prefix)) {
    if (arrived.has(event.id)) continue;
    if (event.properties.invitation) restoreGreeting(driver, event);
    else if (event.type === "file") store.addEvent(chatId, event);
    else if (event.failed || (isOld(event) && !needsPrechat(event))) store.addEvent(chatId, { ...event, failed: true });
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
