/*
 * Shows the application frame with a rail, a top bar and a section, at several widths and in its
 * restricted mode. One local `Frame` builds them all and keeps the two pieces of state the frame
 * needs from its owner: the selected section and whether the side navigation is pinned. Choosing a
 * section in the rail changes the title of the side navigation.
 */
import { type ReactNode, useState } from "react";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Chats } from "@/icons/lib/Chats";
import { People } from "@/icons/lib/People";
import { Report } from "@/icons/lib/Report";
import { RuxoLogoRed } from "@/icons/lib/RuxoLogoRed";
import { Settings } from "@/icons/lib/Settings";
import { Avatar } from "../avatar/Avatar";
import { ContentHeader } from "../content-header/ContentHeader";
import { Icon } from "../icon/Icon";
import { SearchInput } from "../search-input/SearchInput";
import { AppFrame } from "./AppFrame";
import type { AppFrameMode } from "./app-frame-context";
import { MainNavigation } from "./MainNavigation";
import { MainNavigationGroup } from "./MainNavigationGroup";
import { MainNavigationItem } from "./MainNavigationItem";
import { SectionLayout } from "./SectionLayout";
import { TopBar } from "./TopBar";

/**
 * A badge is either a counter with a number or a plain dot. `as const` keeps these values as
 * literals, so they fit the badge prop when the entry is spread onto an item. The label also
 * serves as the key and as the value of the selected section, so labels have to be unique.
 */
const SECTIONS = [
  { label: "Inbox", icon: Chats, badge: { type: "counter", count: 12 } },
  { label: "Customers", icon: People, badge: "dot" },
  { label: "AI Agents", icon: AiAgent },
  { label: "Reports", icon: Report },
] as const;

interface FrameProps {
  labels?: boolean;
  mode?: AppFrameMode;
  /**
   * In pixels. It sizes the box around the frame, so a narrow layout can be shown in a wide
   * window.
   */
  width?: number;
  alert?: ReactNode;
}

function Frame({ labels, mode, width, alert }: FrameProps) {
  // Has to match a label in `SECTIONS` for an item to be marked active.
  const [section, setSection] = useState("Inbox");
  // The frame doesn't keep the pinned state itself; it reports a change, and the new value comes
  // back as a prop.
  const [isPinned, setIsPinned] = useState(true);
  return (
    <div style={{ width, height: 420 }}>
      <AppFrame
        mode={mode}
        showNavigationLabels={labels}
        isNavigationPinned={isPinned}
        onSideNavigationPinnedChange={setIsPinned}
        alerts={alert}
        topBar={
          <TopBar>
            <div style={{ width: 280, margin: "0 auto" }}>
              <SearchInput size="sm" value="" onChange={() => {}} placeholder="Search" />
            </div>
          </TopBar>
        }
        navigation={
          <MainNavigation aria-label="Sections">
            <MainNavigationGroup>
              <MainNavigationItem
                label="Home"
                disableOpacity
                hideTooltip
                icon={<Icon source={RuxoLogoRed} size="large" />}
              />
              {SECTIONS.map(({ label, icon, ...others }) => (
                <MainNavigationItem
                  key={label}
                  label={label}
                  icon={<Icon source={icon} />}
                  active={section === label}
                  onClick={() => setSection(label)}
                  {...others}
                />
              ))}
              <MainNavigationItem label="Team" icon={<Icon source={People} />} disabled />
            </MainNavigationGroup>
            <MainNavigationGroup>
              <MainNavigationItem label="Settings" icon={<Icon source={Settings} />} />
              <MainNavigationItem
                label="Profile"
                disableOpacity
                icon={<Avatar type="text" text="Anna" size="sm" status="available" />}
              />
            </MainNavigationGroup>
          </MainNavigation>
        }
      >
        <SectionLayout sideNavigation={<ContentHeader title={section} />}>
          <ContentHeader title="All chats" />
        </SectionLayout>
      </AppFrame>
    </div>
  );
}

/**
 * Wide enough for a pinned side navigation to be docked beside the content.
 */
export const Whole = () => <Frame width={1100} />;
export const WithLabels = () => <Frame width={1100} labels />;
/**
 * Too narrow for docking, so the side navigation isn't shown beside the content although it is
 * pinned.
 */
export const Narrow = () => <Frame width={700} />;
/**
 * This mode leaves out the rail and the top bar, and the section fills the frame.
 */
export const Restricted = () => <Frame width={1100} mode="restricted" />;
