import { type ComponentType, useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { ExpandableListContext } from "@/design-system/side-navigation/expandable-list-context";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { SortableDragAndDrop } from "@/design-system/sortable-drag-and-drop/SortableDragAndDrop";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { noop } from "@/foundation/async/noop";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { InboxSection } from "@/stores/inbox-sections-order";
import { NAVIGATION_BADGES } from "@/stores/navigation-badges";
import { ChatsNavigationSection } from "./chats/ChatsNavigationSection";
import { type DragProps, InboxNavigationGroup } from "./InboxNavigationGroup";
import { NavigationBadgeIndicator } from "./NavigationBadgeIndicator";
import { InboxNavigationContext, useInboxNavigation, useInboxNavigationState } from "./use-inbox-navigation-state";
import { useLateSections } from "./use-late-sections";

const InboxCreateMenu = lazyWhenOnline(async () => (await import("./create-menu/InboxCreateMenu")).InboxCreateMenu);

interface LateSectionProps extends DragProps {
  section: InboxSection;
  /** Absent until its code has loaded. */
  Items?: ComponentType;
}

function LateSection({ section, Items, ...dragProps }: LateSectionProps) {
  const [isListExpanded, setIsListExpanded] = useState(false);
  return (
    <ExpandableListContext value={{ isListExpanded, setIsListExpanded }}>
      <div data-testid={section === InboxSection.Views ? "ticket-views-navigation-group" : undefined}>
        <InboxNavigationGroup
          {...dragProps}
          section={section}
          rightNode={
            section === InboxSection.Tickets && (
              <NavigationBadgeIndicator badgeId={NAVIGATION_BADGES.INBOX.children.TICKETS.id} />
            )
          }
        >
          {Items && (
            <ContentBoundary>
              <Items />
            </ContentBoundary>
          )}
        </InboxNavigationGroup>
      </div>
    </ExpandableListContext>
  );
}

/**
 * The first screen has the chat lists, and only the headers of the other groups. Their entries follow, and the code that
 * moves the groups. The first open group will push down what is below it, so that isn't shown before.
 */
function Sections() {
  const order = useInboxNavigationStore((state) => state.sectionsOrder);
  const { sectionsUnfoldState: isOpen } = useInboxNavigation();
  const late = useLateSections();
  const growing = late ? -1 : order.findIndex((section) => section !== InboxSection.Chats && isOpen[section]);
  const items: Record<string, SortableItemContent> = {};
  for (const section of order) {
    items[section] = (dragProps) =>
      section === InboxSection.Chats ? (
        <ChatsNavigationSection {...dragProps} />
      ) : (
        <LateSection {...dragProps} section={section} Items={late?.SECTION_ITEMS[section]} />
      );
  }
  return (
    <SortableDragAndDrop
      isLocked={!late}
      items={items}
      itemsIdOrder={growing === -1 ? order : order.slice(0, growing + 1)}
      onItemsChange={late?.changeSectionsOrder ?? noop}
    />
  );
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
    <Sections />
  </SideNavigation>
);

/** The panel is a constant element: a navigation renders only the groups, which read the context. */
export function InboxSideNavigation() {
  return <InboxNavigationContext value={useInboxNavigationState()}>{PANEL}</InboxNavigationContext>;
}
