import type { ComponentProps } from "react";
import { useNavigate } from "react-router";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { INBOX_ENTRY_PATHS, mayOpenSection, useInboxAccess } from "@/routing/landing/first-inbox-section";
import { InboxSection } from "@/stores/inbox-sections-order";
import { useInboxNavigation } from "./use-inbox-navigation-state";

type GroupProps = ComponentProps<typeof SideNavigationGroup>;
export type DragProps = Pick<GroupProps, "draggableButton" | "isDragging" | "isOverlay">;

const LABELS: Record<InboxSection, string> = {
  chats: "Chats",
  tickets: "Tickets",
  "ai-agents": "AI Agents",
  views: "Views",
};

export const getInboxSectionId = (section: InboxSection): string => `inbox-section-${section}`;

/** A section's collapsible group. Without access to the section, it is a link to the page that explains why. */
export function InboxNavigationGroup({ section, ...props }: { section: InboxSection } & Omit<GroupProps, "label">) {
  const navigation = useInboxNavigation();
  const hasAccess = mayOpenSection(section, useInboxAccess());
  const isActive = navigation.sectionsHasActiveChild[section];
  const common = { id: props.isOverlay ? undefined : getInboxSectionId(section), label: LABELS[section] };

  if (hasAccess) {
    return (
      <SideNavigationGroup
        {...props}
        {...common}
        isCollapsible
        isOpen={navigation.sectionsUnfoldState[section]}
        hasActiveChild={isActive}
        onClick={() => navigation.handleUnfoldStateToggle(section)}
        onAutoOpen={() => navigation.handleUnfoldStateOpen(section)}
      />
    );
  }
  if (section === InboxSection.Views) return null;
  return (
    <LinkGroup {...common} to={INBOX_ENTRY_PATHS[section]} active={isActive} draggableButton={props.draggableButton} />
  );
}

function LinkGroup({ to, ...props }: { to: string } & GroupProps) {
  const navigate = useNavigate();
  return <SideNavigationGroup {...props} isLinkLabel onClick={() => void navigate(to)} />;
}
