import type { ReactNode } from "react";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { SideNavigationPinShortcut } from "@/routing/shortcuts/SideNavigationPinShortcut";
import { authService } from "@/services/auth/auth.instance";
import { useConnectivityStatus } from "@/services/realtime/use-connectivity-status";
import { useSideNavStore } from "@/stores/side-nav";
import { useUiPreferencesStore } from "@/stores/ui-preferences";
import styles from "./RootAppFrame.module.css";
import { RootNavigation } from "./RootNavigation";
import { useConnectivityToasts } from "./use-connectivity-toasts";

/** The frame around every signed-in screen. */
export function RootAppFrame({ children }: { children: ReactNode }) {
  const { pinned, setPinned } = useSideNavStore();
  const showNavigationLabels = useUiPreferencesStore((state) => state.showNavigationLabels);
  useConnectivityToasts(true, useConnectivityStatus().throttledConnectionStatus);
  return (
    <AppFrame
      className={authService().getCapabilities().shouldShowGhostLoginAlert ? styles.impersonation : undefined}
      isNavigationPinned={pinned}
      onSideNavigationPinnedChange={setPinned}
      showNavigationLabels={showNavigationLabels}
      navigation={<RootNavigation />}
    >
      {children}
      <SideNavigationPinShortcut />
    </AppFrame>
  );
}
