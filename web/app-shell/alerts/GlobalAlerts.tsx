/*
 * Renders the live region above the frame and keeps room for it while the alerts load. The
 * connection alerts are read here and go both to the small fallback strip and to the lazily loaded
 * bar, so they don't have to wait for that bar. The room comes from an expected height or, while
 * none is known, from an `aria-hidden` copy of a first alert.
 */
import { classNames } from "@/design-system/class-names";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { FIRST_ALERT } from "./first-alert";
import { GlobalAlertContent } from "./GlobalAlertContent";
import styles from "./GlobalAlerts.module.css";
import type { GlobalAlert } from "./global-alert";
import { useExpectedStripHeight } from "./strip-height";
import { useConnectionAlerts } from "./use-connection-alerts";

const RankedAlerts = lazyWhenOnline(async () => (await import("./RankedAlerts")).RankedAlerts);

/** Shows a lost connection until the whole bar has loaded: just then nothing more may be loadable. */
function ConnectionStrip({ alerts }: { alerts: GlobalAlert[] }) {
  // Only one alert fits the strip, so the order of the list decides. Without a visible one nothing
  // renders.
  const alert = alerts.find(({ isVisible }) => isVisible);
  return (
    alert && (
      <div id={alert.id} role="status" className={classNames(styles.alert, styles[`alert--${alert.kind}`])}>
        <GlobalAlertContent {...alert} />
      </div>
    )
  );
}

interface GlobalAlertsProps {
  isOffline: boolean;
  /** Undefined until `onVisibilityChange` is called. */
  isVisible: boolean | undefined;
  onVisibilityChange: (isVisible: boolean) => void;
}

/** The strip above the frame, with what concerns the whole workspace. */
export function GlobalAlerts({ isOffline, isVisible, onVisibilityChange }: GlobalAlertsProps) {
  const connectionAlerts = useConnectionAlerts();
  // Undefined means that no height is known yet, while 0 is a known height: no strip is expected.
  // That is why the placeholder below depends on a comparison with undefined and not on a falsy
  // value.
  const minHeight = useExpectedStripHeight(isVisible);
  return (
    <div
      aria-live="polite"
      className={classNames(styles.alerts, isOffline && styles["alerts--desaturated"])}
      style={{ minHeight }}
    >
      {minHeight === undefined && (
        <div aria-hidden="true" className={classNames(styles.alert, styles["alert--expected"])}>
          <GlobalAlertContent {...FIRST_ALERT} />
        </div>
      )}
      <Deferred fallback={<ConnectionStrip alerts={connectionAlerts} />}>
        <RankedAlerts connectionAlerts={connectionAlerts} onVisibilityChange={onVisibilityChange} />
      </Deferred>
    </div>
  );
}
