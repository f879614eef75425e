/*
 * Renders the "Chats" group of the side navigation in one of two forms, depending on a permission.
 * The fold state, the active path and their handlers all come from the `navigation` prop, so the
 * group keeps no state of its own.
 */
import { useNavigate } from "react-router";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { InboxSection } from "@/stores/inbox-sections-order";
import { NAVIGATION_BADGES } from "@/stores/navigation-badges";
import { ChatsNavigationItems } from "./ChatsNavigationItems";
import { NavigationBadgeIndicator } from "./NavigationBadgeIndicator";
import type { useInboxNavigationState } from "./use-inbox-navigation-state";

interface ChatsNavigationSectionProps {
  navigation: ReturnType<typeof useInboxNavigationState>;
}

export function ChatsNavigationSection({ navigation }: ChatsNavigationSectionProps) {
  const navigate = useNavigate();
  const hasAccess = usePermission(Permission.MessagingModuleAccess);
  const { sectionsUnfoldState, sectionsHasActiveChild, isChatsPageActive } = navigation;

  // Without access there are no entries to unfold and no badge. The label itself becomes a link to
  // all chats and is active on that path.
  if (!hasAccess) {
    return (
      <SideNavigationGroup
        label="Chats"
        isLinkLabel
        active={isChatsPageActive(ALL_CHATS_PATH)}
        onClick={() => void navigate(ALL_CHATS_PATH)}
      />
    );
  }
  // A click toggles the group, while `onAutoOpen` uses the handler that only opens: a toggle would
  // fold a group that is open already.
  return (
    <SideNavigationGroup
      label="Chats"
      isCollapsible
      isOpen={sectionsUnfoldState.chats}
      hasActiveChild={sectionsHasActiveChild.chats}
      rightNode={<NavigationBadgeIndicator badgeId={NAVIGATION_BADGES.INBOX.children.CHATS.id} />}
      hideRightNodeWhenOpen
      onClick={() => navigation.handleUnfoldStateToggle(InboxSection.Chats)}
      onAutoOpen={() => navigation.handleUnfoldStateOpen(InboxSection.Chats)}
    >
      <ChatsNavigationItems isActive={isChatsPageActive} />
    </SideNavigationGroup>
  );
}
