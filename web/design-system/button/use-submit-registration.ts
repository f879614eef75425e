/*
 * Builds a callback ref that registers a submit button, passes the element on to the caller's ref,
 * and undoes both on detach.
 */
import { type Ref, useCallback, useContext } from "react";
import { PrimarySubmitRegistry } from "./primary-submit-registry";

function assign(ref: Ref<HTMLElement> | undefined, element: HTMLElement | null) {
  if (typeof ref === "function") return ref(element);
  if (ref) ref.current = element;
}

/** Returns a ref that registers the button with the surrounding form while it is mounted. */
export function useSubmitRegistration(isSubmit: boolean, ref: Ref<HTMLElement> | undefined) {
  const register = useContext(PrimarySubmitRegistry);
  return useCallback(
    (element: HTMLElement | null) => {
      const unregister = isSubmit && element instanceof HTMLButtonElement ? register?.(element) : undefined;
      const cleanUp = assign(ref, element);
      // React calls a returned cleanup instead of calling the ref with null, so a caller's ref
      // that returned no cleanup of its own is cleared here.
      return () => {
        unregister?.();
        if (typeof cleanUp === "function") cleanUp();
        else assign(ref, null);
      };
    },
    [isSubmit, register, ref],
  );
}
