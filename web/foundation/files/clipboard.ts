import { useCallback, useEffect, useState } from "react";

function copyThroughTextBox(text: string): boolean {
  const box = document.createElement("textarea");
  box.value = text;
  box.style.cssText = "position: fixed; top: -999px; left: -999px";
  document.body.append(box);
  box.focus();
  box.select();
  try {
    return document.execCommand("copy");
  } catch {
    return false;
  } finally {
    box.remove();
  }
}

/** Returns whether the text was copied. Without HTTPS it falls back to `execCommand`. */
export async function copyToClipboard(text: string): Promise<boolean> {
  if (!navigator.clipboard) return copyThroughTextBox(text);
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}

/** Safari lets a page write only while it handles the click, so the write begins before its text is there. */
async function writeLateText(text: Promise<string>): Promise<void> {
  const blob = text.then((value) => new Blob([value], { type: "text/plain" }));
  await Promise.all([text, navigator.clipboard.write([new ClipboardItem({ "text/plain": blob })])]);
}

/** Copies text and briefly exposes a "copied" state, for buttons that confirm it. */
export function useCopyToClipboard({ copiedDuration = 800 }: { copiedDuration?: number } = {}) {
  const [isCopied, setIsCopied] = useState(false);

  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setIsCopied(false), copiedDuration);
    return () => clearTimeout(timer);
  }, [isCopied, copiedDuration]);

  const copyText = useCallback(async (text: string | Promise<string>) => {
    try {
      await (typeof text === "string" ? navigator.clipboard.writeText(text) : writeLateText(text));
      setIsCopied(true);
    } catch (error) {
      setIsCopied(false);
      throw error;
    }
  }, []);
  return { isCopied, copyText };
}
