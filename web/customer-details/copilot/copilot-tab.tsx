import type { ReactNode } from "react";
import type { DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { COPILOT_TAB, useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { ShortcutTooltip } from "@/design-system/details-column/details-shortcuts";
import { isClicked } from "@/design-system/focus/go-on-to-field";
import { Icon } from "@/design-system/icon/Icon";
import { modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import { Copilot } from "@/icons/lib/Copilot";
import { track } from "@/services/analytics/analytics.instance";
import type { CopilotEntity } from "@/services/copilot/copilot-chat.types";
import { DetailsBoundary } from "../panel/DetailsBoundary";
import { CopilotPanel } from "./CopilotPanel";
import { openCopilotBox } from "./copilot-focus";

/** The content of the Copilot's tab. */
export function CopilotTab(entity: CopilotEntity) {
  return (
    <DetailsBoundary>
      <CopilotPanel key={entity.contextId} {...entity} />
    </DetailsBoundary>
  );
}

type Trigger = "button" | "shortcut";

const trackOpened = (used_with: Trigger) =>
  track().copilotConversationOpened({ location: getLocationFromPathname(getCurrentPath()), used_with });

/** Returns a function that shows the Copilot's tab of the details column, and leads to its box unless it has none. */
export function useOpenCopilot(hasBox = true): (trigger: Trigger) => void {
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab } = useDetailsColumn();
  return (trigger) => {
    if (hasBox) openCopilotBox();
    if (isExpanded && selectedTab === COPILOT_TAB) return;
    setIsExpanded(true);
    setSelectedTab(COPILOT_TAB);
    trackOpened(trigger);
  };
}

const CopilotTooltip = () => <ShortcutTooltip label="Copilot" keys={[modifierKeyLabel(true), "/"]} />;

const ICON = <Icon source={Copilot} />;
const TOOLTIP = <CopilotTooltip />;

/**
 * The Copilot's tab of a details column, with its shortcut. `renderItem` gives a `CopilotTab` or an empty state, which has
 * no box.
 */
export function useCopilotDetailsPanelItem(renderItem: () => ReactNode, hasBox = true): DetailsPanelItem {
  const openCopilot = useOpenCopilot(hasBox);
  useShortcut(ShortcutName.OpenCopilotDetails, () => openCopilot("shortcut"));
  return {
    key: COPILOT_TAB,
    label: "Copilot",
    iconElement: ICON,
    showTooltip: true,
    tooltipContent: TOOLTIP,
    renderItem,
    // Whoever comes by keyboard goes on to the box, or to the next tab, by themselves.
    onPress: () => hasBox && isClicked() && openCopilotBox(),
  };
}
