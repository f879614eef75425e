import { useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { ChatTakeover } from "@/icons/lib/ChatTakeover";
import { useUpdateReady } from "./use-update-ready";

const NARROW_WIDTH = 1024;
/** A page that still stands after this time wasn't restarted. */
const RESTART_TIMEOUT = 10_000;

/** Restarts the desktop application, which installs the update that it has downloaded. */
export function RestartToUpdateButton() {
  const isReady = useUpdateReady();
  const isNarrow = useWindowResize(NARROW_WIDTH);
  const [isRestarting, setIsRestarting] = useState(false);
  useEffect(() => {
    if (!isRestarting) return;
    const timer = setTimeout(() => setIsRestarting(false), RESTART_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isRestarting]);
  if (!isReady) return null;

  function restart(): void {
    if (isRestarting) return;
    setIsRestarting(true);
    void desktopBridge().restartApplication();
  }

  return (
    <Button
      kind="primary"
      size="sm"
      icon={isNarrow ? ChatTakeover : undefined}
      disabled={isRestarting}
      aria-label="Restart to update"
      tooltipContent={
        isRestarting
          ? "Application is restarting..."
          : "New update available. Restart Ruxo App to apply the latest version."
      }
      tooltipProps={{ kind: "invert", placement: "bottom" }}
      onClick={restart}
    >
      {!isNarrow && (isRestarting ? "Restarting" : "Restart")}
    </Button>
  );
}
