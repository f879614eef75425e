const RELEASES = ["mouseup", "dragend"];

let isPressing = false;
const waiting = new Set<() => void>();

function release(): void {
  isPressing = false;
  for (const callback of waiting) callback();
  waiting.clear();
}

globalThis.addEventListener?.("mousedown", () => (isPressing = true), true);
for (const type of RELEASES) globalThis.addEventListener?.(type, release, true);

/**
 * Calls back at once, or else when the button that is being pressed is let go: a message that appears earlier would move
 * it away in the middle of the click.
 */
export function afterPress(callback: () => void): void {
  if (isPressing) waiting.add(callback);
  else callback();
}
