import { addSystemNotice } from "@/widget/store/customer-actions";
import { quintaroChatId as chatId } from "@/widget/store/ids";
import type { WidgetEvent } from "@/widget/store/records.types";
import { uploadFile } from "./customer-api";
import type { Driver } from "./driver";

/** Returns the function that uploads a file. The uploaded files are sent when the customer confirms the drawer. */
export function driveFiles({ store, act }: Driver) {
  const urls = new Map<string, string>();
  const change = (id: string, properties: WidgetEvent["properties"]) =>
    store.hasEvent(chatId, id) && store.updateEvent(chatId, id, { properties });

  store.on("send_file_events", async () => {
    const files = store.getEvents(chatId).filter(({ id }) => urls.has(id));
    if (files.length === 0) return;
    // A second press, or a retry after a lost response, sends the same `custom_id` and makes no second message.
    const events = files.map(({ id, properties }) => ({
      type: "file",
      url: urls.get(id),
      alternative_text: properties.alternativeText,
      custom_id: id,
    }));
    try {
      await act("events", { events });
    } catch {
      // The files stay in the drawer for another try.
      return addSystemNotice(store, store.localize("lost_connection"));
    }
    for (const { id, properties } of files) {
      urls.delete(id);
      store.removeEvent(chatId, id);
      if (properties.url) URL.revokeObjectURL(properties.url);
    }
  });

  return (id: string, file: File) =>
    uploadFile(file).then(
      (url) => {
        urls.set(id, url);
        change(id, { progress: 1, finished: true });
      },
      (error: Error) => {
        // `fetch` rejects with a TypeError, whose message is meant for developers.
        const failReason = error instanceof TypeError ? store.localize("lost_connection") : error.message;
        change(id, { failed: true, failReason });
      },
    );
}
