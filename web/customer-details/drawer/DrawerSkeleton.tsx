import { useContext } from "react";
import { BusyPlace } from "@/design-system/focus/BusyPlace";
import { InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import { DetailsDrawerContext } from "./details-drawer.context";

/** In the place of a drawer that is still loading. What is typed meanwhile for a form is for no customer. */
export function BusyDrawer() {
  const drawer = useContext(DetailsDrawerContext);
  const isForm = drawer?.sidebar?.sidebar_content === InboxSidebarContent.ticket && !drawer.isRestored();
  return isForm && <BusyPlace onEscape={drawer.close} />;
}

/** In the place of a drawer's content while that is loading. */
export const DrawerSkeleton = () => (
  <>
    <BusyDrawer />
    <DetailsSkeleton />
  </>
);
