import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { InboxSection } from "@/stores/inbox-sections-order";
import { ChatsNavigationSection } from "./chats/ChatsNavigationSection";
import { InboxNavigationGroup } from "./InboxNavigationGroup";
import { InboxNavigationContext, useInboxNavigation, useInboxNavigationState } from "./use-inbox-navigation-state";

const SortableInboxSections = lazyWhenOnline(
  async () => (await import("./sections-order/SortableInboxSections")).SortableInboxSections,
);
const InboxCreateMenu = lazyWhenOnline(async () => (await import("./create-menu/InboxCreateMenu")).InboxCreateMenu);

/**
 * What the first screen shows: the chat lists, and only the headers of the other groups. The first open group will push
 * down what is below it, so that isn't shown yet.
 */
function StartSections() {
  const order = useInboxNavigationStore((state) => state.sectionsOrder);
  const { sectionsUnfoldState: isOpen } = useInboxNavigation();
  const growing = order.findIndex((section) => section !== InboxSection.Chats && isOpen[section]);
  return order.map((section, at) => {
    if (section === InboxSection.Chats) return <ChatsNavigationSection key={section} />;
    return (growing === -1 || at <= growing) && <InboxNavigationGroup key={section} section={section} />;
  });
}

const PANEL = (
  <SideNavigation
    title="Inbox"
    customFooter={null}
    rightNode={
      <Deferred>
        <InboxCreateMenu />
      </Deferred>
    }
  >
    <Deferred fallback={<StartSections />}>
      <SortableInboxSections />
    </Deferred>
  </SideNavigation>
);

/** The panel is a constant element: a navigation renders only the groups, which read the context. */
export function InboxSideNavigation() {
  return <InboxNavigationContext value={useInboxNavigationState()}>{PANEL}</InboxNavigationContext>;
}
