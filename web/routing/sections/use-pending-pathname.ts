import { useLocation, useNavigation } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";

/** Where the user will be in a moment, so that navigation entries light up at once. */
export function usePendingPathname(): string {
  const { pathname } = useLocation();
  const pending = useNavigation().location;
  return pending ? stripBasename(pending.pathname) : pathname;
}
