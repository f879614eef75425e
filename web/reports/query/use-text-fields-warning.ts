/*
 * Reduces a result to a string key of its range and shows a toast when that key changes.
 */
import { useEffect, useRef } from "react";
import { showToast } from "@/design-system/toast/toasts";

interface ChatFormsFlags {
  request: { filters: { from: string; to: string } };
  text_fields_available?: boolean;
}

/** Warns, once per range, that the chat forms result lacks its text fields. */
export function useTextFieldsWarning(result: ChatFormsFlags | undefined): void {
  // Only an explicit false warns; an absent flag does not.
  const range = result?.text_fields_available === false ? result.request.filters : undefined;
  const key = range && `${range.from}/${range.to}`;
  const lastKey = useRef<string>(undefined);
  useEffect(() => {
    if (key && key !== lastKey.current) {
      showToast({ kind: "warning", content: "Text fields data is not available for large time ranges." });
    }
    // Also stores undefined, so a range warns again after a result without the problem.
    lastKey.current = key;
  }, [key]);
}
