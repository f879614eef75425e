import type { CreateTypes } from "canvas-confetti";
import { delay } from "es-toolkit";
import { loadWithoutReload } from "@/foundation/stale-build/stale-build";

const VISUALS = { count: 50, spread: 140, angle: 90, ticks: 30, gravity: 0.9, startVelocity: 20 };
const COLORS = [
  "#328dff",
  "#06f",
  "#00a449",
  "#00893c",
  "#a372ff",
  "#9146ff",
  "#d1aa00",
  "#f3c600",
  "#ff4c4d",
  "#ee0007",
];
const DURATION = 800;
/** How long a burst is fully visible before it fades. */
const SETTLE_DELAY = 200;

type Placement = "center" | "left" | "right";

export interface ConfettiSettings {
  /** In milliseconds, fade included. */
  duration?: number;
  colors?: string[];
  /** The point of the element that the burst starts from. */
  placement?: Placement;
  visuals?: Partial<typeof VISUALS>;
}

/** As fractions of the window. */
function getOrigin(element: Element, placement: Placement) {
  const { left, right, top, height } = element.getBoundingClientRect();
  const x = { left, right, center: (left + right) / 2 }[placement];
  return { x: x / window.innerWidth, y: (top + height / 2) / window.innerHeight };
}

/** Fires bursts of confetti from elements of the page onto a canvas that covers the window. */
export function createConfettiCannon(surface: HTMLCanvasElement) {
  let cannon: CreateTypes | undefined;
  let bursts = 0;

  /** Resolves once the burst has begun to fade. */
  return async function fire(element: Element, settings: ConfettiSettings = {}): Promise<void> {
    const { duration = DURATION, colors = COLORS, placement = "center", visuals } = settings;
    const { default: confetti } = await loadWithoutReload(() => import("canvas-confetti"));
    cannon ??= confetti.create(surface, { resize: true, disableForReducedMotion: true });
    const { reset } = cannon;
    const { count, ...others } = { ...VISUALS, ...visuals };
    bursts += 1;
    const burst = bursts;
    // The bursts share the canvas, so only the newest one may fade and clear it.
    const isNewest = () => burst === bursts;

    Object.assign(surface.style, { transition: "none", opacity: "1" });
    void cannon({ ...others, particleCount: count, colors, origin: getOrigin(element, placement) });
    await delay(SETTLE_DELAY);
    if (!isNewest()) return;
    const fade = Math.max(0, duration - SETTLE_DELAY);
    Object.assign(surface.style, { transition: `opacity ${fade}ms ease-in-out`, opacity: "0" });
    void delay(fade).then(() => isNewest() && reset());
  };
}
