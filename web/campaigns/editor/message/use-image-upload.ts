import { useEffect, useRef, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { uploadFile } from "@/services/agent-chat/sending/events.upload-file";

/** Uploads a card's image. The last choice wins: an upload that was replaced or discarded meanwhile is ignored. */
export function useImageUpload(onUploaded: (url: string) => void) {
  const [localPreviewUrl, setLocalPreviewUrl] = useState<string>();
  const [isUploading, setIsUploading] = useState(false);
  const wanted = useRef<File>(null);

  useEffect(() => (localPreviewUrl ? () => URL.revokeObjectURL(localPreviewUrl) : undefined), [localPreviewUrl]);
  useUnmountEffect(() => {
    wanted.current = null;
  });

  async function upload(file: File): Promise<void> {
    wanted.current = file;
    setIsUploading(true);
    try {
      const { url } = await uploadFile({ file });
      if (wanted.current !== file) return;
      setLocalPreviewUrl(URL.createObjectURL(file));
      onUploaded(url);
    } catch (error) {
      // The uploader shows the failure too, but it may have been closed by now.
      if (wanted.current === file) showToast({ kind: "error", content: "Couldn't upload the image. Try again." });
      throw error;
    } finally {
      if (wanted.current === file) setIsUploading(false);
    }
  }

  function discardUpload() {
    wanted.current = null;
    setIsUploading(false);
    setLocalPreviewUrl(undefined);
  }

  return { localPreviewUrl, isUploading, upload, discardUpload };
}
