import { useLayoutEffect, useRef, useState } from "react";
import { DurationToken } from "../tokens/design-tokens";
import { readMilliseconds } from "../tokens/read-milliseconds";

interface Present<Item> {
  item: Item;
  isLeaving: boolean;
}

/** Returns the items plus recently removed ones, which stay for an exit animation of that duration. */
export function useLeavingItems<Item extends { id: string }>(
  items: readonly Item[],
  duration: DurationToken = DurationToken.Fast1,
): Present<Item>[] {
  const [gone, setGone] = useState<{ item: Item; at: number }[]>([]);
  const last = useRef(items);
  // Already part of the render that removes them, so that their elements stay the same.
  const leaving = last.current
    .map((item, at) => ({ item, at }))
    .filter(({ item }) => !items.some(({ id }) => id === item.id));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the items decide which are leaving.
  useLayoutEffect(() => {
    last.current = items;
    if (leaving.length === 0) return;
    setGone((others) => [...others, ...leaving]);
    setTimeout(
      () => setGone((others) => others.filter((entry) => !leaving.includes(entry))),
      readMilliseconds(duration),
    );
  }, [items, duration]);

  const present = items.map((item): Present<Item> => ({ item, isLeaving: false }));
  for (const { item, at } of [...gone, ...leaving])
    if (!present.some((other) => other.item.id === item.id)) present.splice(at, 0, { item, isLeaving: true });
  return present;
}
