import { Outlet } from "react-router";
import { DetailsDrawerViewsContext } from "@/customer-details/drawer/details-drawer.context";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Deferred } from "@/routing/first-screen/Deferred";
import { InboxSideNavigation } from "./InboxSideNavigation";

const loadExtras = () => import("./InboxExtras");
const InboxExtras = lazyWhenOnline(async () => (await loadExtras()).InboxExtras);
const DRAWER_VIEWS = { ticket: lazyWithRetry(async () => await (await loadExtras()).loadTicketDrawer()) };

/** The inbox: its navigation, and what is open in it. */
export function InboxLayout() {
  return (
    <SectionLayout hasOwnMain disableSideNavigationAutoOpen sideNavigation={<InboxSideNavigation />}>
      <DetailsDrawerViewsContext value={DRAWER_VIEWS}>
        <Outlet />
      </DetailsDrawerViewsContext>
      <Deferred>
        <InboxExtras />
      </Deferred>
    </SectionLayout>
  );
}
