import { useContext } from "react";
import { WaitingField } from "@/design-system/focus/WaitingField";
import { InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import { DetailsDrawerContext } from "./details-drawer.context";

/** Belongs in the place of a drawer that is still loading. Only a form's first field waits for what is typed meanwhile. */
export function EarlyDrawerTyping() {
  const drawer = useContext(DetailsDrawerContext);
  const isForm = drawer?.sidebar?.sidebar_content === InboxSidebarContent.ticket && !drawer.isRestored();
  return (
    isForm && <WaitingField within={`#${TourTarget.DetailsColumn}`} onEscape={drawer.close} onLeave={drawer.leave} />
  );
}

/** In the place of a drawer's content while that is loading. */
export const DrawerSkeleton = () => (
  <>
    <EarlyDrawerTyping />
    <DetailsSkeleton />
  </>
);
