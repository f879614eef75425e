interface TabSpace {
  widths: readonly number[];
  gap: number;
  /** The width of the menu that takes the rest. */
  triggerWidth: number;
  listWidth: number;
  selectedIndex: number;
}

export interface TabOverflow {
  visible: number[];
  hidden: number[];
  /** The one tab that is left beside the menu. */
  solo: number | null;
  isSoloClipped: boolean;
}

/** Widths come in fractions of a pixel. */
const TOLERANCE = 0.5;

const sum = (widths: readonly number[], gap: number) =>
  widths.reduce((total, width) => total + width, 0) + gap * Math.max(0, widths.length - 1);

/** Which tabs stay in the row. The selected one always does. */
export function computeTabOverflow({ widths, gap, triggerWidth, listWidth, selectedIndex }: TabSpace): TabOverflow {
  const all = widths.map((_, at) => at);
  const isUnknown = listWidth <= 0 || widths.some((width) => width <= 0);
  if (isUnknown || sum(widths, gap) <= listWidth + TOLERANCE) {
    return { visible: all, hidden: [], solo: null, isSoloClipped: false };
  }
  const room = listWidth - triggerWidth - gap;
  const taken = new Set<number>();
  let used = 0;
  if (selectedIndex >= 0) {
    taken.add(selectedIndex);
    used = widths[selectedIndex] ?? 0;
  }
  for (const [at, width] of widths.entries()) {
    if (taken.has(at)) continue;
    const needed = width + (taken.size > 0 ? gap : 0);
    if (used + needed > room) break;
    taken.add(at);
    used += needed;
  }
  if (taken.size === 0) taken.add(0);
  const visible = all.filter((at) => taken.has(at));
  const solo = visible.length === 1 ? (visible[0] ?? null) : null;
  return {
    visible,
    hidden: all.filter((at) => !taken.has(at)),
    solo,
    isSoloClipped: solo !== null && (widths[solo] ?? 0) > room,
  };
}
