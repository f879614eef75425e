import { useLocation, useNavigation } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";

/** The pathname being navigated to, so that navigation entries highlight immediately. */
export function usePendingPathname(): string {
  const { pathname } = useLocation();
  const pending = useNavigation().location;
  return pending ? stripBasename(pending.pathname) : pathname;
}
