import { addSystemNotice } from "@/widget/store/customer-actions";
import { getUploads } from "@/widget/store/drafts";
import { quintaroChatId as chatId } from "@/widget/store/ids";
import type { WidgetEvent } from "@/widget/store/records.types";
import { uploadFile } from "./customer-api";
import type { Driver } from "./driver";

/** Returns the function that uploads a file. `link` then holds its URL, and the customer sends it from the drawer. */
export function driveFiles({ store, deliver }: Driver) {
  const uploads = new Map<string, Promise<void>>();
  const change = (id: string, properties: WidgetEvent["properties"]) =>
    store.hasEvent(chatId, id) && store.updateEvent(chatId, id, { properties });

  async function send(ids: string[]): Promise<void> {
    await Promise.all(ids.map((id) => uploads.get(id)));
    const files = getUploads(store, chatId).filter(({ id, properties }) => ids.includes(id) && properties.link);
    if (files.length === 0) return;
    // A retry after a lost response sends the same `custom_id` and makes no second message.
    await deliver(
      files.map(({ id, properties }) => ({
        type: "file",
        url: properties.link,
        alternative_text: properties.alternativeText,
        custom_id: id,
      })),
    );
    for (const { id, properties } of files) {
      uploads.delete(id);
      store.removeEvent(chatId, id);
      if (properties.url) URL.revokeObjectURL(properties.url);
    }
  }

  store.on("send_file_events", async () => {
    const waiting = getUploads(store, chatId).filter(({ properties }) => !properties.sending);
    const ids = waiting.map(({ id }) => id);
    const mark = (sending: boolean) => {
      for (const id of ids) change(id, { sending });
    };
    mark(true);
    await send(ids).catch(() => addSystemNotice(store, store.localize("lost_connection")));
    // What couldn't be uploaded or sent stays in the drawer for another try.
    mark(false);
  });

  return (id: string, file: File) => {
    const upload = uploadFile(file).then(
      (link) => void change(id, { link, progress: 1, finished: true }),
      (error: Error) => {
        // `fetch` rejects with a TypeError, whose message is meant for developers.
        const failReason = error instanceof TypeError ? store.localize("lost_connection") : error.message;
        change(id, { failed: true, failReason });
      },
    );
    uploads.set(id, upload);
  };
}
