import { debounce } from "es-toolkit";
import { useEffect, useState } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";

/** How long somebody may stop to think before they count as done, in milliseconds. */
const PAUSE = 5000;

const isInTextField = () => isTypingTarget(document.activeElement);

/** Whether somebody is typing, or about to: a dialog that opened by itself now would get their next words. */
export function useIsTyping(): boolean {
  const [isTyping, setIsTyping] = useState(isInTextField);
  useEffect(() => {
    const endAfterPause = debounce(() => setIsTyping(false), PAUSE);
    function handleKey(): void {
      if (!isInTextField()) return;
      setIsTyping(true);
      endAfterPause();
    }
    endAfterPause();
    document.addEventListener("keydown", handleKey, true);
    return () => {
      document.removeEventListener("keydown", handleKey, true);
      endAfterPause.cancel();
    };
  }, []);
  return isTyping;
}
