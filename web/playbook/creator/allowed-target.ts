import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";

const ALLOWED_TARGETS = ["/team/teammates", "/settings/teammates", "/settings/customers/qualification"];
const ORIGIN = "http://page";

/** Whether the hosted creator may lead the user to the path. */
export function isAllowedTarget(path: unknown): path is string {
  if (typeof path !== "string" || !path.startsWith("/") || !URL.canParse(path, ORIGIN)) return false;
  const { origin, pathname } = new URL(path, ORIGIN);
  return origin === ORIGIN && ALLOWED_TARGETS.some((target) => isAtOrBelow(pathname, target));
}
