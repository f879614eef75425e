import { useLocation, useParams } from "react-router";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { Redirect } from "@/routing/Redirect";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";

/** Leads to the workflow in the page's own creator, where that is enabled. */
export default function NativeCreatorRedirect() {
  const { id = "" } = useParams();
  const { search } = useLocation();
  const isEnabled = useEnvironmentFlag(EnvironmentFlag.NativeWorkflowBuilder);
  return isEnabled && <Redirect to={creatorPath(id) + search} />;
}
