import { useCallback, useEffect } from "react";

/** Marks as read while the agent really looks at the newest event. Gives the same as a function to call. */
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
