import { type ReactNode, useState } from "react";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { SideNavigationPinShortcut } from "@/routing/shortcuts/SideNavigationPinShortcut";
import { useIsAtOrBelow } from "@/routing/use-is-at-or-below";
import { track } from "@/services/analytics/analytics.instance";
import { authService } from "@/services/auth/auth.instance";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import { useConnectivityStatus } from "@/services/realtime/use-connectivity-status";
import { useSideNavStore } from "@/stores/side-nav";
import { useUiPreferencesStore } from "@/stores/ui-preferences";
import { GlobalAlerts } from "../alerts/GlobalAlerts";
import { RootTopBar } from "../top-bar/RootTopBar";
import styles from "./RootAppFrame.module.css";
import { RootNavigation } from "./RootNavigation";
import { useConnectivityToasts } from "./use-connectivity-toasts";

const FrameDialogs = lazyWhenOnline(async () => (await import("./FrameDialogs")).FrameDialogs);

/** The frame around every signed-in screen. */
export function RootAppFrame({ children }: { children: ReactNode }) {
  const { pinned, setPinned } = useSideNavStore();
  const showNavigationLabels = useUiPreferencesStore((state) => state.showNavigationLabels);
  const { throttledConnectionStatus } = useConnectivityStatus();
  const isSettingUp = useIsAtOrBelow(onboardingPaths.setup);
  const { isDraggable } = useDraggableHeader();
  useConnectivityToasts(!isSettingUp, throttledConnectionStatus);
  const [isAlertVisible, setIsAlertVisible] = useState(false);

  function handlePinnedChange(isPinned: boolean): void {
    // The frame itself pins the navigation while it is restricted.
    if (!isSettingUp) track()[isPinned ? "sideNavigationPinClicked" : "sideNavigationUnpinClicked"]();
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
          onVisibilityChange={setIsAlertVisible}
        />
      }
      isAlertVisible={isAlertVisible}
      mode={isSettingUp ? "restricted" : "default"}
      shouldHaveDraggableHeaders={isDraggable}
      topBar={<RootTopBar usesDraggableHeaders={isDraggable} />}
      navigation={<RootNavigation />}
    >
      {children}
      <SideNavigationPinShortcut />
      <Deferred>
        <FrameDialogs />
      </Deferred>
    </AppFrame>
  );
}
