/*
 * Turns the value chosen in an attachment menu into its action, after closing the menu. A
 * screenshot is taken asynchronously, so its file or its failure arrives later.
 */
import { captureScreenshot } from "./capture-screenshot";

interface AttachmentMenuHandlers {
  includeVideo?: boolean;
  handleMenuClose: () => void;
  handleScreenshotUpload: (file: File) => void;
  handlePermissionDenied: () => void;
  handleError?: (message: string, isPermissionError: boolean) => void;
  /** Opens the file picker. */
  handleAttachmentAdd: () => void;
  handleVideoCall?: () => void;
}

/** Returns the `handleSelected` of an `AttachmentsMenu`. */
export function useAttachmentMenuAction({ includeVideo = true, ...handlers }: AttachmentMenuHandlers) {
  function reportFailure(error: unknown) {
    const { name, message } = error instanceof Error ? error : new Error(String(error));
    // A refused permission reaches both handlers, `handleError` with true as its second argument.
    if (name === "NotAllowedError") handlers.handlePermissionDenied();
    handlers.handleError?.(message, name === "NotAllowedError");
  }

  return (value: string): void => {
    handlers.handleMenuClose();
    // `reportFailure` is the second argument of `then`, so it covers the capture but not an error
    // thrown by the upload handler.
    if (value === "screenshot") captureScreenshot().then(handlers.handleScreenshotUpload, reportFailure);
    if (value === "file") handlers.handleAttachmentAdd();
    if (value === "video" && includeVideo) handlers.handleVideoCall?.();
  };
}
