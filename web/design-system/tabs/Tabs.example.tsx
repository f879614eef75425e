/*
 * Shows the tabs with their various extras, at full width and in boxes narrow enough to fold them.
 * One shared component keeps the chosen key in state and builds the items from it, so clicking a
 * tab or a menu entry really changes the selection.
 */
import { useState } from "react";
import { Chats } from "@/icons/lib/Chats";
import { Pill } from "../pill/Pill";
import { Tabs } from "./Tabs";
import { TabsContainer } from "./TabsContainer";
import type { TabItem } from "./tabs.types";

/**
 * Without a `width` the box takes the room it is given.
 */
function Example({ width, animated = false, size }: { width?: number; animated?: boolean; size?: "md" | "lg" }) {
  const [chosen, setChosen] = useState("overview");
  // `more` is spread last, so an example can override anything set here, even `selected` or
  // `onClick`.
  const tab = (key: string, label: string, more: Partial<TabItem> = {}): TabItem => ({
    key,
    label,
    selected: key === chosen,
    onClick: () => setChosen(key),
    ...more,
  });
  return (
    <div style={{ width, marginBottom: 20 }}>
      <TabsContainer>
        <Tabs
          size={size}
          animatedIndicator={animated}
          items={[
            tab("overview", "Overview", { icon: Chats }),
            tab("knowledge", "Knowledge", { count: 150, maxCountDisplay: 99 }),
            tab("questions", "Questions", { count: 4, asBadge: true }),
            tab("skills", "Skills", { suffix: <Pill size="sm" kind="info" value="New" /> }),
            tab("profile", "Profile", { disabled: true, tooltip: "Only an admin can change it" }),
          ]}
        />
      </TabsContainer>
    </div>
  );
}

export function Plain() {
  return <Example />;
}

export function SlidingIndicator() {
  return <Example animated size="lg" />;
}

/**
 * Less and less room: more tabs go to the menu, and a single tab that still doesn't fit is cut
 * off.
 */
export function Folded() {
  return (
    <>
      <Example width={420} animated />
      <Example width={260} />
      <Example width={150} />
    </>
  );
}
