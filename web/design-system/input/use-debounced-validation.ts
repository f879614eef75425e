/*
 * Validates text once typing has paused, and at once on request. The newest text sits in a ref
 * that setValue and validateImmediately write before the check reads it, so a delayed check judges
 * the latest text, not the one that scheduled it.
 */
import { useCallback, useRef, useState } from "react";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { useLatest } from "@/foundation/react/use-latest";

interface DebouncedValidationOptions {
  /** Returns the error message for invalid input. */
  validate: (text: string) => string | null | undefined;
  delay?: number;
}

/** Hides an error as soon as somebody types, and shows a new one only after a pause. */
export function useDebouncedValidation({ validate, delay = 600 }: DebouncedValidationOptions) {
  const [error, setError] = useState<string>();
  const text = useRef("");
  const latestValidate = useLatest(validate);

  const check = useCallback(() => {
    // A validator may return null for valid text, but the state holds undefined for no error.
    const message = latestValidate.current(text.current) ?? undefined;
    setError(message);
    return message;
  }, [latestValidate]);
  const checkLater = useDebouncedCallback(check, delay);

  const setValue = useCallback(
    (newText: string) => {
      text.current = newText;
      setError(undefined);
      checkLater();
    },
    [checkLater],
  );
  const validateImmediately = useCallback(
    (newText = text.current) => {
      // A check still waiting would otherwise run again after this one.
      checkLater.cancel();
      text.current = newText;
      return check();
    },
    [check, checkLater],
  );
  const resetError = useCallback(() => {
    // Without this, a waiting check could bring the error back after the reset.
    checkLater.cancel();
    setError(undefined);
  }, [checkLater]);
  return { error, setValue, validateImmediately, resetError };
}
