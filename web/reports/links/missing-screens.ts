import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";

/** Reports recommend these screens, which have no route yet. Remove a path here when its route is added. */
const MISSING_SCREENS = ["/ai-agents", "/team"];

export const hasScreen = (path: string): boolean => !MISSING_SCREENS.some((base) => isAtOrBelow(path, base));
