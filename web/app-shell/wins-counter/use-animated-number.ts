import { useEffect, useState } from "react";

const easeOut = (progress: number) => 1 - (1 - progress) ** 3;

/**
 * Counts from the last value of a key to its new one. A key that is shown again starts from what it showed last. While
 * paused the number stands still, and the change is counted afterwards.
 */
export function useAnimatedNumber(key: string, value: number, { duration = 800, paused = false } = {}): number {
  const [settled] = useState(() => new Map([[key, value]]));
  const [shown, setShown] = useState({ key, number: value });

  useEffect(() => {
    if (paused) return;
    const from = settled.get(key) ?? value;
    const settle = () => {
      settled.set(key, value);
      setShown({ key, number: value });
    };
    if (from === value || duration === 0) return settle();

    setShown({ key, number: from });
    let start: number | undefined;
    function count(now: number) {
      start ??= now;
      const progress = Math.min((now - start) / duration, 1);
      if (progress === 1) return settle();
      setShown({ key, number: from + (value - from) * easeOut(progress) });
      frame = requestAnimationFrame(count);
    }
    let frame = requestAnimationFrame(count);
    return () => cancelAnimationFrame(frame);
  }, [settled, key, value, duration, paused]);

  if (shown.key === key) return shown.number;
  return duration === 0 ? value : (settled.get(key) ?? value);
}
