/*
 * Tracks the last keyboard or pointer input in module state that the hook's users share: the first
 * to mount adds the listeners, the last to unmount removes them and resets the value.
 */
import { useEffect } from "react";

export type InputModality = "keyboard" | "click" | null;

const MODALITY_BY_EVENT: Record<string, InputModality> = {
  keydown: "keyboard",
  mousedown: "click",
  touchstart: "click",
};

let modality: InputModality = null;
let userCount = 0;
let listening: AbortController | undefined;

const getModality = (): InputModality => modality;

/** Returns a getter of how the customer last interacted with the page. */
export function useInputModality(targetWindow?: Window): () => InputModality {
  useEffect(() => {
    if (userCount++ === 0) {
      listening = new AbortController();
      for (const [type, value] of Object.entries(MODALITY_BY_EVENT)) {
        const record = () => {
          modality = value;
        };
        // Capturing at the document records the input before a handler further down can stop the
        // event.
        (targetWindow ?? window).document.addEventListener(type, record, {
          capture: true,
          passive: true,
          signal: listening.signal,
        });
      }
    }
    return () => {
      if (--userCount > 0) return;
      modality = null;
      listening?.abort();
    };
  }, [targetWindow]);
  // The getter is the same function on each render, and a new modality causes no rerender.
  return getModality;
}
