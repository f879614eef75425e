/** Applies a new order of the visible sections to the order of all. Hidden sections keep their places. */
export function mergeVisibleSectionsOrder<Id extends string>(visible: readonly string[], all: readonly Id[]): Id[] {
  const queue = [...visible] as Id[];
  return all.map((id) => (visible.includes(id) && queue.shift()) || id);
}
