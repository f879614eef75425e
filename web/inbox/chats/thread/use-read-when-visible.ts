import { useCallback, useEffect } from "react";

/** Marks the chat as read while the newest event is actually visible. Also returns that check as a function. */
export function useReadWhenVisible(isAtBottom: boolean, markAsRead: () => void): () => void {
  const readWhenVisible = useCallback(() => {
    if (isAtBottom && document.visibilityState === "visible" && document.hasFocus()) markAsRead();
  }, [isAtBottom, markAsRead]);

  useEffect(() => {
    readWhenVisible();
    document.addEventListener("visibilitychange", readWhenVisible);
    window.addEventListener("focus", readWhenVisible);
    return () => {
      document.removeEventListener("visibilitychange", readWhenVisible);
      window.removeEventListener("focus", readWhenVisible);
    };
  }, [readWhenVisible]);

  return readWhenVisible;
}
