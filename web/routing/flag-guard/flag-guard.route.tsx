import { Outlet, useMatches } from "react-router";
import { useAllEnvironmentFlags } from "@/services/flags/environment-flags.instance";
import { Redirect } from "../Redirect";

/** Starts the id of a route that an environment flag guards; the flag's key follows. */
const FLAG_GUARD_PREFIX = "flag-guard:";

/** Redirects to the parent path of the outermost guard whose flag is off. */
export default function FlagGuard() {
  const flags: Record<string, boolean | undefined> = useAllEnvironmentFlags();
  const closed = useMatches().find(
    ({ id }) => id.startsWith(FLAG_GUARD_PREFIX) && !flags[id.slice(FLAG_GUARD_PREFIX.length)],
  );
  return closed ? <Redirect to={closed.pathname.replace(/\/+$/, "") || "/"} /> : <Outlet />;
}
