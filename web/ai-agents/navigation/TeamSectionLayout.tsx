import { Outlet } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";

export function TeamSectionLayout() {
  useTrackSectionNavigation("team", { includeSearch: true });
  return (
    <SectionLayout>
      <Outlet />
    </SectionLayout>
  );
}
