import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { InboxSection } from "@/stores/inbox-sections-order";
import { NAVIGATION_BADGES } from "@/stores/navigation-badges";
import { type DragProps, InboxNavigationGroup } from "../InboxNavigationGroup";
import { NavigationBadgeIndicator } from "../NavigationBadgeIndicator";
import { ChatsNavigationItems } from "./ChatsNavigationItems";

export function ChatsNavigationSection(dragProps: DragProps) {
  const canNavigateChats = usePermission(Permission.NavigateChats);
  return (
    <InboxNavigationGroup
      {...dragProps}
      section={InboxSection.Chats}
      rightNode={<NavigationBadgeIndicator badgeId={NAVIGATION_BADGES.INBOX.children.CHATS.id} />}
      hideRightNodeWhenOpen
    >
      <ChatsNavigationItems isPlain={!canNavigateChats} />
    </InboxNavigationGroup>
  );
}
