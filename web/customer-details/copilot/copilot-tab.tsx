import type { ReactNode } from "react";
import type { DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { COPILOT_TAB, useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { ShortcutTooltip } from "@/design-system/details-column/details-shortcuts";
import { isPointing } from "@/design-system/focus/kept-caret";
import { WaitingField } from "@/design-system/focus/WaitingField";
import { Icon } from "@/design-system/icon/Icon";
import { modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Copilot } from "@/icons/lib/Copilot";
import { track } from "@/services/analytics/analytics.instance";
import type { CopilotEntity } from "@/services/copilot/copilot-chat.types";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { DetailsBoundary } from "../panel/DetailsBoundary";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import { forgetCopilotFocus, isCopilotFocusRequested, requestCopilotFocus } from "./copilot-focus";

const CopilotPanel = lazyWhenOnline(async () => (await import("./CopilotPanel")).CopilotPanel);

function Loading() {
  return (
    <>
      {isCopilotFocusRequested() && (
        <WaitingField within={`#${TourTarget.DetailsColumn}`} onLeave={forgetCopilotFocus} />
      )}
      <DetailsSkeleton />
    </>
  );
}

/** The content of the Copilot's tab. Its code loads when the tab is first opened. */
export function CopilotTab(entity: CopilotEntity) {
  return (
    <DetailsBoundary skeleton={<Loading />}>
      <CopilotPanel key={entity.contextId} {...entity} />
    </DetailsBoundary>
  );
}

type Trigger = "button" | "shortcut";

const trackOpened = (used_with: Trigger) =>
  track().copilotConversationOpened({ location: getLocationFromPathname(getCurrentPath()), used_with });

/** Returns a function that shows the Copilot's tab of the details column. */
export function useOpenCopilot(): (trigger: Trigger) => void {
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab } = useDetailsColumn();
  return (trigger) => {
    requestCopilotFocus();
    if (isExpanded && selectedTab === COPILOT_TAB) return;
    setIsExpanded(true);
    setSelectedTab(COPILOT_TAB);
    trackOpened(trigger);
  };
}

const CopilotTooltip = () => <ShortcutTooltip label="Copilot" keys={[modifierKeyLabel(true), "/"]} />;

const ICON = <Icon source={Copilot} />;
const TOOLTIP = <CopilotTooltip />;

/** The Copilot's tab of a details column, with its shortcut. `renderItem` gives a `CopilotTab` or an empty state. */
export function useCopilotDetailsPanelItem(renderItem: () => ReactNode): DetailsPanelItem {
  const openCopilot = useOpenCopilot();
  useShortcut(ShortcutName.OpenCopilotDetails, () => openCopilot("shortcut"));
  return {
    key: COPILOT_TAB,
    label: "Copilot",
    iconElement: ICON,
    showTooltip: true,
    tooltipContent: TOOLTIP,
    renderItem,
    // Whoever comes by keyboard goes on to the box, or to the next tab, by themselves.
    onPress: () => isPointing() && requestCopilotFocus(),
  };
}
