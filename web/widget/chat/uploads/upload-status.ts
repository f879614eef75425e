import type { EventProperties, WidgetEvent } from "../../store/records.types";
import type { Localize } from "../../store/texts";
import type { WidgetStore } from "../../store/widget-store";

/** The files in the upload drawer. Once sent, the driver replaces each with a message. */
export const getUploads = (store: WidgetStore, chatId: string): WidgetEvent[] =>
  store.getEvents(chatId).filter(({ type, own }) => type === "file" && own);

interface UploadSummary {
  uploadStatus: "error" | "success" | "pending";
  title: string;
  failedCount?: number;
}

export function getUploadStatus(entries: EventProperties[], localize: Localize): UploadSummary {
  const failures = entries.filter(({ failed }) => failed);
  const failedCount = failures.length;
  if (failedCount > 0) {
    const title =
      failedCount > 1 ? localize("files_failed_to_upload", { files: failedCount }) : failures[0]?.failReason;
    return { uploadStatus: "error", failedCount, title: title || localize("something_went_wrong") };
  }
  const finishedCount = entries.filter(({ finished }) => finished).length;
  return {
    uploadStatus: finishedCount === entries.length ? "success" : "pending",
    title: localize("file_upload_status", { finishedCount, totalCount: entries.length }),
  };
}
