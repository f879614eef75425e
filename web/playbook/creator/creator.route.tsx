/*
 * Chooses by an environment flag between two creators for the same route. The native one is a
 * lazily imported component; the hosted one renders nothing and steers the shared iframe by the
 * URL instead.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useIframeContext } from "@/routing/frames/iframe-context";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";

export const handle: RouteHandle = {
  pageTitle: { title: "Skill | Playbook", description: "See what a skill does, change it and follow its runs." },
};

const NativeCreator = lazyWhenOnline(async () => (await import("./native/NativeCreator")).NativeCreator);

function HostedCreator() {
  const path = useLocation().pathname.slice(PLAYBOOK.length + 1);
  const { navigateTo } = useIframeContext();
  useEffect(() => navigateTo(path), [path, navigateTo]);
  // Kept apart from the effect above, whose cleanup would otherwise run at each change of path.
  useEffect(() => () => navigateTo(), [navigateTo]);
  return null;
}

/** Shows a workflow, or a screen below it, in the hosted creator, or in the page's own where that is enabled. */
export default function Creator() {
  // `HostedCreator` is a component of its own so that its iframe effects don't run while the
  // native creator is shown.
  if (!useEnvironmentFlag(EnvironmentFlag.NativeWorkflowBuilder)) return <HostedCreator />;
  return <NativeCreator />;
}
