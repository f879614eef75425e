import { Navigate, Outlet, useMatches } from "react-router";
import { useAllEnvironmentFlags } from "@/services/flags/environment-flags.instance";

/** Starts the id of a route that an environment flag guards; the flag's key follows. */
const FLAG_GUARD_PREFIX = "flag-guard:";

/** Redirects to the parent path of the outermost guard whose flag is off. */
export default function FlagGuard() {
  const flags: Record<string, boolean | undefined> = useAllEnvironmentFlags();
  const closed = useMatches().find(
    ({ id }) => id.startsWith(FLAG_GUARD_PREFIX) && !flags[id.slice(FLAG_GUARD_PREFIX.length)],
  );
  return closed ? <Navigate to={closed.pathname.replace(/\/+$/, "") || "/"} replace /> : <Outlet />;
}
