import { Navigate, useLocation, useParams } from "react-router";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";

/** Leads to the workflow in the page's own creator, where that is enabled. */
export default function NativeCreatorRedirect() {
  const { id = "" } = useParams();
  const { search, hash } = useLocation();
  const isEnabled = useEnvironmentFlag(EnvironmentFlag.NativeWorkflowBuilder);
  return isEnabled && <Navigate to={{ pathname: creatorPath(id), search, hash }} replace />;
}
