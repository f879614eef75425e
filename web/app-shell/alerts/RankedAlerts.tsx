/*
 * Gathers the alerts that are due and hands them to the bar. The outer component reads the sources
 * and puts the connection alerts first, so that they outrank the others. The inner one fits the
 * list to the current path, waits until it has settled, and tells the frame whether anything is
 * shown.
 */
import { memo, useEffect, useMemo, useState } from "react";
import { useLocation } from "react-router";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { useValueAtRest } from "@/foundation/react/use-value-at-rest";
import { MobileAppModal } from "../mobile-app/MobileAppModal";
import { GlobalAlertsBar } from "./bar/GlobalAlertsBar";
import type { AlertAction, GlobalAlert } from "./global-alert";
import { StoreReconnectReturn } from "./sources/StoreReconnectReturn";
import { useGlobalAlerts } from "./use-global-alerts";

/**
 * An action without a `page` is offered everywhere. With the page `/a`, it is left out at `/a` and
 * at `/a/b`, but not at `/c`.
 */
const isOwnPage = (action: AlertAction | undefined, pathname: string) =>
  action?.page !== undefined && isAtOrBelow(pathname, action.page);

/** Most navigations change no alert. */
const AlertsBar = memo(
  GlobalAlertsBar,
  ({ alerts: before }, { alerts: after }) =>
    before.length === after.length && before.every((alert, index) => alert === after[index]),
);

interface AlertsOnPageProps {
  alerts: GlobalAlert[];
  onVisibilityChange: (isVisible: boolean) => void;
}

/** The only part that renders on every navigation; the sources of the alerts don't. */
function AlertsOnPage({ alerts, onVisibilityChange }: AlertsOnPageProps) {
  const { pathname } = useLocation();
  // Alerts that stay as they are keep their identity, on which the comparison in `AlertsBar`
  // relies. Only one that loses its primary action is copied, so its source is never changed.
  const due = useMemo(
    () =>
      alerts
        .filter(({ hiddenOnPage }) => !(hiddenOnPage && isAtOrBelow(pathname, hiddenOnPage)))
        .map((alert) => (isOwnPage(alert.primaryCta, pathname) ? { ...alert, primaryCta: undefined } : alert)),
    [alerts, pathname],
  );
  // They come and go by themselves, and each time the whole page moves.
  const shown = useValueAtRest(due);
  const isVisible = shown.length > 0;
  // The cleanup leaves the frame with false after an unmount. It also runs before each new report,
  // so a callback that changed with every render would make the frame flip between false and true.
  useEffect(() => {
    onVisibilityChange(isVisible);
    return () => onVisibilityChange(false);
  }, [isVisible, onVisibilityChange]);
  return <AlertsBar alerts={shown} />;
}

interface RankedAlertsProps {
  connectionAlerts: GlobalAlert[];
  onVisibilityChange: (isVisible: boolean) => void;
}

/** Every alert that is due, in the order of its rank. */
export function RankedAlerts({ connectionAlerts, onVisibilityChange }: RankedAlertsProps) {
  // Kept here and not with the alert, so the modal stays open even if the alert that opened it
  // goes.
  const [isMobileAppModalOpen, setIsMobileAppModalOpen] = useState(false);
  const alerts = useGlobalAlerts({ onOpenMobileAppModal: () => setIsMobileAppModalOpen(true) });
  return (
    <>
      <AlertsOnPage
        alerts={[...connectionAlerts, ...alerts].filter(({ isVisible }) => isVisible)}
        onVisibilityChange={onVisibilityChange}
      />
      <StoreReconnectReturn />
      {isMobileAppModalOpen && (
        <MobileAppModal placement="alert_get_mobile_app_button" onClose={() => setIsMobileAppModalOpen(false)} />
      )}
    </>
  );
}
