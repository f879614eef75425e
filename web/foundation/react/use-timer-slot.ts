import { useEffect, useState } from "react";

/** Holds one pending step: the next one takes its place. Unmounting cancels it. */
export function useTimerSlot() {
  const [slot] = useState(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const clear = () => {
      clearTimeout(timer);
      timer = undefined;
    };
    return {
      set(step: () => void, delay: number): void {
        clear();
        timer = setTimeout(() => {
          timer = undefined;
          step();
        }, delay);
      },
      clear,
      isSet: () => timer !== undefined,
    };
  });
  useEffect(() => slot.clear, [slot]);
  return slot;
}
