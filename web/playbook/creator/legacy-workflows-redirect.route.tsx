/*
 * Redirects a path below the old base to the same path below the playbook, with its query.
 */
import { useLocation } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { Redirect } from "@/routing/Redirect";

const LEGACY_BASE = "/automations/workflows";

/** Keeps old links to a workflow working. */
export default function LegacyWorkflowsRedirect() {
  const { pathname, search } = useLocation();
  // `/automations/workflows/w1?a=1` becomes `PLAYBOOK` plus `/w1?a=1`.
  return <Redirect to={PLAYBOOK + pathname.slice(LEGACY_BASE.length) + search} />;
}
