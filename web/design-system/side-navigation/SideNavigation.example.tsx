/*
 * Example panels for the side navigation, each placed in an app frame of fixed size whose pin
 * toggle works. One is an inbox with a single current entry across its groups, one lets the user
 * reorder whole groups, and one lines up the variants of a single entry. The state lives in the
 * examples themselves, so selecting, pinning and sorting respond without a router or a server.
 */
import { type ReactNode, useState } from "react";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Add } from "@/icons/lib/Add";
import { Archives } from "@/icons/lib/Archives";
import { Chats } from "@/icons/lib/Chats";
import { Hourglass } from "@/icons/lib/Hourglass";
import { Tickets } from "@/icons/lib/Tickets";
import { AppFrame } from "../app-frame/AppFrame";
import { SectionLayout } from "../app-frame/SectionLayout";
import { Badge } from "../badge/Badge";
import { Button } from "../button/Button";
import type { SortableItemContent } from "../sortable-drag-and-drop/SortableItem";
import { SideNavigation } from "./SideNavigation";
import { SideNavigationGroup } from "./SideNavigationGroup";
import { SideNavigationItem } from "./SideNavigationItem";
import { SortableItemsMenu } from "./SortableItemsMenu";

/**
 * Holds the pinned state that `AppFrame` reports through its callback. Without this state the
 * toggle would ask for a change that never arrives.
 */
function Frame({ panel }: { panel: ReactNode }) {
  const [isPinned, setIsPinned] = useState(true);
  return (
    <div style={{ width: 1040, height: 460 }}>
      <AppFrame isNavigationPinned={isPinned} onSideNavigationPinnedChange={setIsPinned}>
        <SectionLayout sideNavigation={panel} />
      </AppFrame>
    </div>
  );
}

/**
 * The counts add up to the 5 on the group's own badge (4 + 1), so change both together. An entry
 * with a count of 0 gets neither a badge nor the highlight.
 */
const CHATS = [
  { label: "All", icon: Chats, count: 0 },
  { label: "My chats", icon: AccountCircle, count: 4 },
  { label: "Queued", icon: Hourglass, count: 1 },
  { label: "Conversations that nobody has answered", icon: Archives, count: 0 },
];
/**
 * Five names against `maxItems={3}`, so three are shown and two wait behind "More".
 */
const AGENTS = ["Anna Nowak", "Bruno Costa", "Celia Lind", "Dorian Gray", "Eva Klein"];

function InboxPanel() {
  // One string covers chats, teammates and the "Tickets" header, so selecting in one group clears
  // the others. This works only while the labels are distinct across all three.
  const [current, setCurrent] = useState("My chats");
  return (
    <SideNavigation
      title="Inbox"
      rightNode={<Button kind="plain" size="xs" icon={Add} aria-label="New chat" />}
      customFooter={<SideNavigationItem label="Archive" leftNode={{ kind: "icon", source: Archives }} />}
    >
      <SideNavigationGroup
        label="Chats"
        isCollapsible
        defaultOpen
        rightNode={<Badge size="sm" count={5} />}
        hideRightNodeWhenOpen
      >
        {CHATS.map(({ label, icon, count }) => (
          <SideNavigationItem
            key={label}
            label={label}
            leftNode={{ kind: "icon", source: icon }}
            active={current === label}
            isHighlighted={count > 0}
            rightNode={count > 0 ? <Badge size="sm" count={count} /> : null}
            onClick={() => setCurrent(label)}
          />
        ))}
      </SideNavigationGroup>
      <SideNavigationGroup label="Teammates" isCollapsible defaultOpen maxItems={3}>
        {AGENTS.map((name) => (
          <SideNavigationItem
            key={name}
            label={name}
            leftNode={{ kind: "avatar", type: "text", text: name, status: "available" }}
            active={current === name}
            onClick={() => setCurrent(name)}
          />
        ))}
      </SideNavigationGroup>
      <SideNavigationGroup
        label="Tickets"
        isLinkLabel
        active={current === "Tickets"}
        onClick={() => setCurrent("Tickets")}
      />
    </SideNavigation>
  );
}

export const Inbox = () => <Frame panel={<InboxPanel />} />;

/**
 * Returns a render function, not an element, because the sortable list passes in the state of each
 * group when it draws it. `state` is spread last, so its values override `defaultOpen` and the
 * other props set here.
 */
const createGroup =
  (label: string, ...entries: string[]): SortableItemContent =>
  (state) => (
    <SideNavigationGroup label={label} isCollapsible defaultOpen {...state}>
      {entries.map((entry) => (
        <SideNavigationItem key={entry} label={entry} leftNode={{ kind: "icon", source: Tickets }} />
      ))}
    </SideNavigationGroup>
  );

/**
 * The keys are the ids that `itemsIdOrder` lists, so each id in the order needs an entry here.
 */
const GROUPS = {
  chats: createGroup("Chats", "All", "Mine"),
  tickets: createGroup("Tickets", "Open", "Pending", "Solved"),
  agents: createGroup("AI Agents", "Active"),
};

function SortablePanel() {
  // Starts in the order in which the keys are written: chats, tickets, agents. The menu and the
  // panel share this array and its setter, so a move in either one shows in both.
  const [order, setOrder] = useState(Object.keys(GROUPS));
  return (
    <SideNavigation
      title="Inbox"
      rightNode={
        <SortableItemsMenu
          isParentHover
          itemsIdOrder={order}
          onItemsChange={setOrder}
          items={Object.fromEntries(
            order.map((id) => [
              id,
              ({ draggableButton }) => <SideNavigationGroup label={id} draggableButton={draggableButton} />,
            ]),
          )}
        />
      }
      sortable
      items={GROUPS}
      itemsIdOrder={order}
      onItemsChange={setOrder}
    />
  );
}

export const InTheUsersOrder = () => <Frame panel={<SortablePanel />} />;

/**
 * Here `customFooter={null}` removes the footer element altogether, and `hidePin` leaves the
 * header with just its title.
 */
export function KindsOfEntries() {
  // `as const` keeps `kind` as the literal "icon". Widened to `string`, it would no longer match
  // the union that `leftNode` accepts.
  const icon = { kind: "icon", source: Chats } as const;
  return (
    <Frame
      panel={
        <SideNavigation title="Reports" hidePin customFooter={null}>
          <SideNavigationItem label="Overview" leftNode={icon} isMainEntry withDivider />
          <SideNavigationItem label="With an unread answer" leftNode={icon} isBold rightNode="3" />
          <SideNavigationItem label="Under the entry above" leftNode={icon} isIconHidden />
          <SideNavigationItem label="Without an icon" shouldKeepIconSpace={false} />
          <SideNavigationItem label={<em>An element</em>} leftNode={icon} />
          <SideNavigationItem as="a" href="#" label="A link" leftNode={icon} />
        </SideNavigation>
      }
    />
  );
}
