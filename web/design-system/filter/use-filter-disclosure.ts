/*
 * Holds an open flag with two setters that keep their identity between renders, so they can be
 * dependencies.
 */
import { useCallback, useState } from "react";

/** Whether a filter's editor is open. */
export function useFilterDisclosure(initiallyOpen = false) {
  const [isOpen, change] = useState(initiallyOpen);
  const setOpen = useCallback(() => change(true), []);
  const setClose = useCallback(() => change(false), []);
  return { isOpen, setOpen, setClose };
}
