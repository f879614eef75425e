import { type ClientLoaderFunctionArgs, redirect } from "react-router";
import { creatorPath } from "@/foundation/paths/creator-paths";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

/** Leads to the workflow in the page's own creator, where that is enabled. */
export function clientLoader({ params: { id = "" }, request }: ClientLoaderFunctionArgs) {
  if (!environmentFlags().isEnabled(EnvironmentFlag.NativeWorkflowBuilder)) return null;
  const { search, hash } = new URL(request.url);
  return redirect(creatorPath(id) + search + hash);
}

export default function NativeCreatorRedirect() {
  return null;
}
