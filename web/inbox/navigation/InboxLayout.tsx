import { lazy } from "react";
import { Outlet } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { Deferred } from "@/routing/first-screen/Deferred";
import { InboxSideNavigation } from "./InboxSideNavigation";

const InboxExtras = lazy(async () => ({ default: (await import("./InboxExtras")).InboxExtras }));

/** The inbox: its navigation, and what is open in it. */
export function InboxLayout() {
  return (
    <SectionLayout disableSideNavigationAutoOpen sideNavigation={<InboxSideNavigation />}>
      <Outlet />
      <Deferred>
        <InboxExtras />
      </Deferred>
    </SectionLayout>
  );
}
