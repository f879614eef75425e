/*
 * Connects the application to the configured monitoring module. A temporary client is installed at
 * once and holds errors back until the module has loaded and started; the two memory watchers then
 * report through the same route. Without a configured provider nothing is installed or watched.
 */
import { noop } from "../async/noop";
import { configService } from "../config/config.instance";
import { loadThirdPartyModule } from "../third-party-scripts/load-third-party-module";
import { enrichApiFailureEvent } from "./enrich-api-failure-event";
import { watchMemoryThresholds } from "./memory";
import { type ErrorMonitoringClient, errorMonitoring, installErrorMonitoring } from "./observability.instance";
import { watchOutOfMemory } from "./out-of-memory";

/** The exports of the configured monitoring module. */
interface MonitoringProgram extends ErrorMonitoringClient {
  start: (options: {
    /** Where the reports go. */
    address: string;
    environment: string;
    beforeSend: typeof enrichApiFailureEvent;
  }) => void | Promise<void>;
}

/** Loads the monitoring module, if configured. Errors from before it has loaded are reported afterwards. */
export function startErrorMonitoring(): void {
  const provider = configService().getAnalyticsProvider("errorMonitoring");
  if (!provider) return;

  const program = loadThirdPartyModule<MonitoringProgram>(provider.moduleUrl).then(async (monitoring) => {
    const environment = configService().getEnvironment();
    // Awaited so that waiting errors reach the module only once it has started.
    await monitoring.start({ address: provider.address, environment, beforeSend: enrichApiFailureEvent });
    return monitoring;
  });
  program.catch((error) => {
    console.warn("Failed to load error monitoring:", error);
    // Drops the waiting client, so later errors are ignored instead of queued on a failed promise.
    installErrorMonitoring(null);
  });
  installErrorMonitoring({
    // Every call waits on the same promise, which keeps errors in order. `noop` absorbs a failed
    // load, which would otherwise raise an unhandled rejection for each error.
    captureException: (...failure) => void program.then((monitoring) => monitoring.captureException(...failure), noop),
  });

  watchOutOfMemory((report) => errorMonitoring.captureException(new Error("Out of memory"), { extra: { ...report } }));
  // The first check runs during this call, so a client must be installed by now or its report
  // would be lost.
  watchMemoryThresholds((report) =>
    errorMonitoring.captureException(new Error(`Memory use above ${report.threshold}%`), { extra: { ...report } }),
  );
}
