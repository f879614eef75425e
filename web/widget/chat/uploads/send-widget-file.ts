/*
 * Records a file in the current chat as an event with zero progress and a name of limited length.
 * The `File` itself goes beside the event as a separate argument, not among its properties. A
 * privacy banner that is due is dismissed first, and the message box is asked to take the focus
 * last.
 */
import { fileBaseName, fileExtension } from "@/foundation/files/file-name";
import { getCurrentChatId, shouldShowPrivacyPolicyBanner } from "../../store/conditions";
import { dismissPrivacyPolicyBanner } from "../../store/customer-actions";
import type { UploadSource } from "../../store/records.types";
import type { WidgetStore } from "../../store/widget-store";

const NAME_LIMIT = 100;

/** Keeps the extension, by which the recipient's system opens the file. */
function shortenName(name: string): string {
  if (name.length <= NAME_LIMIT) return name;
  // The ending, dot included, is capped at 10 characters, which leaves at least 90 for the base
  // name. With "pdf" it takes 4, so the base is cut to 96 and the whole comes to 100.
  const ending = fileExtension(name) ? `.${fileExtension(name)}`.slice(0, 10) : "";
  return fileBaseName(name).slice(0, NAME_LIMIT - ending.length) + ending;
}

/** Adds a `file` event. The driver uploads the file, and keeps the event's progress current. */
export function sendWidgetFile(store: WidgetStore, file: File, uploadSource: UploadSource = "button"): void {
  const chatId = getCurrentChatId(store);
  // Only images get an object URL for their preview. It lasts until it is revoked, which
  // `UploadDrawer` does on removal.
  const isImage = file.type.includes("image");
  if (shouldShowPrivacyPolicyBanner(store)) dismissPrivacyPolicyBanner(store);
  store.sendEvent(
    chatId,
    {
      type: "file",
      thread: store.getChat(chatId)?.properties.lastThread,
      properties: {
        name: shortenName(file.name),
        progress: 0,
        finished: false,
        failed: false,
        failReason: null,
        fileType: isImage ? "image" : "other",
        url: isImage ? URL.createObjectURL(file) : null,
        uploadSource,
      },
    },
    { file },
  );
  store.emit("focus_message_box");
}
