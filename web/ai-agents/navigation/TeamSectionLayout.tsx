/*
 * Frames the section's pages with the AI agents menu and reports navigation within the section
 * under the key "team".
 */
import { Outlet, useMatches } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { AiAgentsNavigation } from "./AiAgentsNavigation";

export function TeamSectionLayout() {
  // One matched route that sets the flag is enough to skip the tracking; routes without a handle
  // count as not setting it.
  const skip = useMatches().some(({ handle }) => (handle as RouteHandle | undefined)?.skipSectionNavigation);
  useTrackSectionNavigation("team", { includeSearch: true, skip });
  return (
    <SectionLayout sideNavigation={<AiAgentsNavigation />}>
      <Outlet />
    </SectionLayout>
  );
}
