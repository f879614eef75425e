import { Navigate, useLocation } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";

const LEGACY_BASE = "/automations/workflows";

/** Keeps old links to a workflow working. */
export default function LegacyWorkflowsRedirect() {
  const { pathname, search, hash } = useLocation();
  return <Navigate to={PLAYBOOK + pathname.slice(LEGACY_BASE.length) + search + hash} replace />;
}
