import type { Size } from "../measurement/use-breakpoint-detector";

/** How wide a section's content has to be for one, two and three columns. */
export const SECTION_WIDTHS: [number, number, number] = [640, 960, 1280];

const MAIN_NAVIGATION_WIDTH = 72;
const SIDE_NAVIGATION_WIDTH = 236;

/** The size until a section has measured its content, which would otherwise start with another layout. */
export function estimateSectionSize(isNavigationPinned: boolean): Size {
  const navigationWidth = MAIN_NAVIGATION_WIDTH + (isNavigationPinned ? SIDE_NAVIGATION_WIDTH : 0);
  return { width: innerWidth - navigationWidth, height: innerHeight };
}
