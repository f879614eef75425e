import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Archives } from "@/icons/lib/Archives";
import { Chats } from "@/icons/lib/Chats";
import { Hourglass } from "@/icons/lib/Hourglass";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { FrameLink } from "@/routing/FrameLink";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { NAVIGATION_BADGES, useNavigationBadgesStore } from "@/stores/navigation-badges";
import { getArchiveNavigationPath } from "../../chats/archive/get-archive-navigation-path";
import { NavigationBadgeIndicator } from "../NavigationBadgeIndicator";
import { useInboxNavigation } from "../use-inbox-navigation-state";

const BADGES = NAVIGATION_BADGES.INBOX.children.CHATS.children;

interface Entry {
  label: string;
  path: string;
  icon: IconComponent;
  badgeId?: string;
  /** Where the item leads, if not to its path. */
  link?: string;
  withDivider?: boolean;
}

const ENTRIES: Entry[] = [
  { label: "All", path: getChatPath("all"), icon: Chats },
  { label: "My chats", path: getChatPath("my"), icon: AccountCircle, badgeId: BADGES.MY_CHATS.id },
  { label: "Queued", path: getChatPath("queued"), icon: Hourglass, badgeId: BADGES.QUEUED.id },
  { label: "Unassigned", path: getChatPath("unassigned"), icon: UserUnassign, badgeId: BADGES.UNASSIGNED.id },
  {
    label: "Supervised",
    path: getChatPath("supervised"),
    icon: VisibilityOn,
    badgeId: BADGES.SUPERVISED.id,
    withDivider: true,
  },
];

interface ChatsNavigationItemsProps {
  /** Without unread indicators and prefetching. */
  isPlain: boolean;
}

export function ChatsNavigationItems({ isPlain }: ChatsNavigationItemsProps) {
  const { isChatsPageActive: isActive } = useInboxNavigation();
  const badges = useNavigationBadgesStore((state) => state.badges);
  const archivePath = useInboxNavigationStore((state) => state.lastInboxSearchPath.chatsArchive);
  const archive: Entry = {
    label: "Archive",
    path: AppPaths.chats.archive,
    icon: Archives,
    link: getArchiveNavigationPath(archivePath),
  };
  return [...ENTRIES, archive].map(({ label, path, icon, badgeId, link = path, withDivider }) => (
    <SideNavigationItem
      key={path}
      as={FrameLink}
      to={link}
      prefetch={isPlain ? "none" : "intent"}
      label={label}
      leftNode={{ kind: "icon", source: icon }}
      active={isActive(path)}
      withDivider={withDivider}
      isHighlighted={!isPlain && badgeId !== undefined && badges[badgeId]?.value != null}
      rightNode={
        !isPlain && badgeId ? <NavigationBadgeIndicator badgeId={badgeId} isActive={isActive(path)} /> : undefined
      }
    />
  ));
}
