/*
 * Assembles the application's frame: alerts, top bar, navigation rail and the screen itself as
 * children. Pinning and label preferences come from stores, the connection status from a hook, and
 * the mode from the current path or the caller. The alerts report their visibility back to this
 * component, which passes it on to the frame and uses it to decide where the macOS window buttons
 * need room. Dialogs are loaded lazily and deferred.
 */
import { type ReactNode, useState } from "react";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import type { AppFrameMode } from "@/design-system/app-frame/app-frame-context";
import { ShortcutTooltip } from "@/design-system/details-column/details-shortcuts";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { isMacOS } from "@/foundation/keyboard/platform";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { SideNavigationPinShortcut } from "@/routing/shortcuts/SideNavigationPinShortcut";
import { useIsAtOrBelow } from "@/routing/use-is-at-or-below";
import { track } from "@/services/analytics/analytics.instance";
import { authService } from "@/services/auth/auth.instance";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import { useConnectivityStatus } from "@/services/realtime/use-connectivity-status";
import { useUiPreferencesStore } from "@/stores/ui-preferences";
import { GlobalAlerts } from "../alerts/GlobalAlerts";
import { RootTopBar } from "../top-bar/RootTopBar";
import styles from "./RootAppFrame.module.css";
import { RootNavigation } from "./RootNavigation";
import { useSideNavStore } from "./side-nav-store";
import { useConnectivityToasts } from "./use-connectivity-toasts";

/**
 * The dialogs share one lazy import, so their code isn't part of the frame's own bundle.
 */
const FrameDialogs = lazyWhenOnline(async () => (await import("./FrameDialogs")).FrameDialogs);

/**
 * Subscribes to the store itself. That is how the label changes between "Pin sidebar" and "Unpin
 * sidebar" although the element passed to the frame stays the same.
 */
function PinTooltip() {
  const isPinned = useSideNavStore((state) => state.pinned);
  return <ShortcutTooltip label={isPinned ? "Unpin sidebar" : "Pin sidebar"} keys={["["]} />;
}

/** A constant element, since the frame's context holds it. */
const PIN_TOOLTIP = <PinTooltip />;

interface RootAppFrameProps {
  /** The set-up wizard is always `restricted`. */
  mode?: AppFrameMode;
  children: ReactNode;
}

/** The frame around every signed-in screen. */
export function RootAppFrame({ mode: requestedMode = "default", children }: RootAppFrameProps) {
  // Called without a selector, so any change in this store renders the frame.
  const { pinned, setPinned } = useSideNavStore();
  const showNavigationLabels = useUiPreferencesStore((state) => state.showNavigationLabels);
  const { throttledConnectionStatus } = useConnectivityStatus();
  // The path wins over the prop: at or below the set-up path the frame is restricted, even if the
  // caller asked for another mode or for none.
  const mode = useIsAtOrBelow(onboardingPaths.setup) ? "restricted" : requestedMode;
  const { isDraggable } = useDraggableHeader();
  // The first argument is true only in the default mode, so it is false throughout the set-up.
  useConnectivityToasts(mode === "default", throttledConnectionStatus);
  // Undefined until GlobalAlerts reports something. That counts as no alert below, so on macOS
  // with draggable headers the space for the window buttons is there from the first render.
  const [isAlertVisible, setIsAlertVisible] = useState<boolean>();
  // On macOS the window's buttons are on top of whatever is in its top left corner.
  const requiresSpaceForTrafficLights = isDraggable && isMacOS && !isAlertVisible;

  function handlePinnedChange(isPinned: boolean): void {
    // The frame itself pins the navigation while it is restricted.
    if (mode === "default") track()[isPinned ? "sideNavigationPinClicked" : "sideNavigationUnpinClicked"]();
    // The store is updated in every mode. Only the tracking above is limited to the default one.
    setPinned(isPinned);
  }

  return (
    <AppFrame
      className={authService().getCapabilities().shouldShowGhostLoginAlert ? styles.impersonation : undefined}
      isNavigationPinned={pinned}
      onSideNavigationPinnedChange={handlePinnedChange}
      showNavigationLabels={showNavigationLabels}
      alerts={
        <GlobalAlerts
          isOffline={throttledConnectionStatus === ConnectionStatus.Offline}
          isVisible={isAlertVisible}
          onVisibilityChange={setIsAlertVisible}
        />
      }
      isAlertVisible={isAlertVisible}
      mode={mode}
      sideNavigationPinTooltipContent={PIN_TOOLTIP}
      shouldHaveDraggableHeaders={isDraggable}
      topBar={
        <RootTopBar usesDraggableHeaders={isDraggable} requiresSpaceForTrafficLights={requiresSpaceForTrafficLights} />
      }
      navigation={<RootNavigation requiresSpaceForTrafficLights={requiresSpaceForTrafficLights} />}
    >
      {children}
      <SideNavigationPinShortcut />
      <Deferred>
        <FrameDialogs />
      </Deferred>
    </AppFrame>
  );
}
