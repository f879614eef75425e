import { type RefObject, useEffect, useEffectEvent } from "react";

interface FilePasteOptions {
  enabled: boolean;
  onPaste: (files: File[]) => void;
  /** Where to listen instead of the document, which a preview shares with the application. */
  scopeRef?: RefObject<HTMLElement | null>;
}

export function useFilePaste({ enabled, onPaste, scopeRef }: FilePasteOptions): void {
  const paste = useEffectEvent(onPaste);
  useEffect(() => {
    if (!enabled) return;
    function handlePaste(event: Event) {
      const items = event instanceof ClipboardEvent ? [...(event.clipboardData?.items ?? [])] : [];
      // Office programs put an image of the copied text beside it.
      if (items.some(({ kind, type }) => kind === "string" && type === "text/plain")) return;
      const files = items.flatMap((item) => item.getAsFile() ?? []);
      if (files.length === 0) return;
      event.preventDefault();
      paste(files);
    }
    const scope = scopeRef?.current ?? document;
    scope.addEventListener("paste", handlePaste);
    return () => scope.removeEventListener("paste", handlePaste);
  }, [enabled, scopeRef]);
}
