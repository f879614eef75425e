/*
 * Sums up a list of uploads as one status with one line of text, where a single failure outranks
 * all progress.
 */
import type { EventProperties } from "../../store/records.types";
import type { Localize } from "../../store/texts";

interface UploadSummary {
  uploadStatus: "error" | "success" | "pending";
  title: string;
  /**
   * Set only when the status is "error".
   */
  failedCount?: number;
}

export function getUploadStatus(entries: EventProperties[], localize: Localize): UploadSummary {
  const failures = entries.filter(({ failed }) => failed);
  const failedCount = failures.length;
  if (failedCount > 0) {
    // A lone failure shows its own reason, several show their number, and a missing reason gives
    // way to the general message.
    const title =
      failedCount > 1 ? localize("files_failed_to_upload", { files: failedCount }) : failures[0]?.failReason;
    return { uploadStatus: "error", failedCount, title: title || localize("something_went_wrong") };
  }
  // Two finished out of three give "pending" with the counts 2 and 3. An empty list would count as
  // "success", but `UploadDrawer` returns before asking.
  const finishedCount = entries.filter(({ finished }) => finished).length;
  return {
    uploadStatus: finishedCount === entries.length ? "success" : "pending",
    title: localize("file_upload_status", { finishedCount, totalCount: entries.length }),
  };
}
