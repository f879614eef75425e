/*
 * Shows a button once useUpdateReady reports an update, and asks the desktop bridge to restart the
 * application on a click. While the restart is pending the button is disabled, and it becomes
 * usable again if the page outlives the timeout.
 */
import { delay } from "es-toolkit";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { DelayToken } from "@/design-system/tokens/design-tokens";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { ChatTakeover } from "@/icons/lib/ChatTakeover";
import { useUpdateReady } from "./use-update-ready";

const NARROW_WIDTH = 1024;
/** A page that still stands this long after the request wasn't restarted. */
const RESTART_TIMEOUT = 10_000;

/** Restarts the desktop application, which installs the update that it has downloaded. */
export function RestartToUpdateButton() {
  const isReady = useUpdateReady();
  const isNarrow = useWindowResize(NARROW_WIDTH);
  const [isRestarting, setIsRestarting] = useState(false);
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!isReady) return null;

  async function restart(): Promise<void> {
    if (isRestarting) return;
    setIsRestarting(true);
    // The timeout starts counting only after the bridge has answered. When the restart succeeds,
    // the page is gone before the reset below matters.
    await desktopBridge().restartApplication();
    await delay(RESTART_TIMEOUT);
    setIsRestarting(false);
  }

  // In a narrow window the icon replaces the text, and aria-label keeps the button's name the same
  // in every state.
  return (
    <Button
      kind="primary"
      size="sm"
      iconSlot={isNarrow && <Icon source={ChatTakeover} size="small" />}
      disabled={isRestarting}
      aria-label="Restart to update"
      tooltipContent={
        isRestarting
          ? "Application is restarting..."
          : "New update available. Restart Ruxo App to apply the latest version."
      }
      tooltipProps={{ placement: "bottom", hoverOnDelay: DelayToken.Slow, floatingStrategy: "fixed" }}
      onClick={() => void restart()}
    >
      {!isNarrow && (isRestarting ? "Restarting" : "Restart")}
    </Button>
  );
}
