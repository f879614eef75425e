/*
 * Renders nothing itself, but points the shared iframe at the part of the URL after the playbook's
 * prefix, and calls `navigateTo` without a path on leaving.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { useIframeContext } from "@/routing/frames/iframe-context";
import type { RouteHandle } from "@/routing/titles/page-titles";

export const handle: RouteHandle = {
  pageTitle: { title: "Skill | Playbook", description: "See what a skill does, change it and follow its runs." },
};

/** Shows a workflow, or a screen below it, in the hosted creator. */
export default function CreatorFramePath() {
  // The extra 1 drops the slash after the prefix.
  const path = useLocation().pathname.slice(PLAYBOOK.length + 1);
  const { navigateTo } = useIframeContext();
  useEffect(() => navigateTo(path), [path, navigateTo]);
  // An effect of its own, so that a mere change of path doesn't run this cleanup.
  useEffect(() => () => navigateTo(), [navigateTo]);
  return null;
}
