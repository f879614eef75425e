import { Outlet } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { ChatsNavigationSection } from "./ChatsNavigationSection";
import { useInboxNavigationState } from "./use-inbox-navigation-state";

/** The inbox: its navigation, and what is open in it. */
export function InboxLayout() {
  const navigation = useInboxNavigationState();
  return (
    <SectionLayout
      disableSideNavigationAutoOpen
      sideNavigation={
        <SideNavigation title="Inbox" customFooter={null}>
          <ChatsNavigationSection navigation={navigation} />
        </SideNavigation>
      }
    >
      <Outlet />
    </SectionLayout>
  );
}
