export type Weighted<Item> = readonly (readonly [item: Item, weight: number])[];

/** A seeded generator (Mulberry32): the same seed gives the same sequence. */
export function createRandom(seed: number) {
  let state = Math.imul(seed, 0x9e3779b1);
  function next(): number {
    state = (state + 0x6d2b79f5) | 0;
    let bits = Math.imul(state ^ (state >>> 15), state | 1);
    bits ^= bits + Math.imul(bits ^ (bits >>> 7), bits | 61);
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  }
  /** A whole number from `min` to `max`, both included. */
  const between = (min: number, max: number) => min + Math.floor(next() * (max - min + 1));
  return {
    between,
    chance: (probability: number) => next() < probability,
    /** Mostly near the median, now and then a multiple of it, as waiting times and order totals are. */
    around: (median: number) => median * Math.exp((next() + next() + next() - 1.5) * 1.2),
    pick: <Item>(items: readonly Item[]) => items[between(0, items.length - 1)] as Item,
    pickWeighted<Item>(items: Weighted<Item>): Item {
      let rest = next() * items.reduce((sum, [, weight]) => sum + weight, 0);
      for (const [item, weight] of items) {
        rest -= weight;
        if (rest < 0) return item;
      }
      throw new Error("There is nothing to pick from");
    },
  };
}

export type Random = ReturnType<typeof createRandom>;
