/*
 * Sends errors of the host as JSON to a configured address, together with the current user,
 * environment and release. Callers use the shared errorMonitoring object, which does nothing until
 * initialization has set the send function. Each error is first checked against the ignored
 * network failures and then, if it comes from the crash services, against those already sent in
 * this launch.
 */
import { app, net } from "electron";
import type { HostEnvironment, MonitoredUser } from "../contract";
import type { HostConfig } from "../launch/host-config";

export interface FailureDetails {
  extra?: Record<string, unknown>;
  tags?: Record<string, string>;
}

interface Failure extends FailureDetails {
  exceptions: { type: string; value: string; stack?: string }[];
  user?: MonitoredUser;
}

interface Report extends Failure {
  environment: HostEnvironment;
  release: string;
  time: string;
}

interface MonitoringOptions extends Pick<HostConfig, "errorMonitoringAddress"> {
  environment: HostEnvironment;
}

const CRASH_SERVICES = ["crash-detection", "crash-recovery"];
/** Network errors, and navigations aborted by a newer one. */
const IGNORED = /^(net::)?ERR_(ABORTED|INTERNET_DISCONNECTED|NETWORK_CHANGED)|fetch failed/;
const TIMEOUT_MS = 10_000;

/**
 * The stack and time are left out, since they could differ between repeats of one fault. User 1
 * with message a from crash-recovery gives ["1","crash-recovery",null,null,[["Error","a"]]], as
 * undefined parts become null.
 */
function getFingerprint({ exceptions, extra, tags, user }: Failure): string {
  const reasons = exceptions.map(({ type, value }) => [type, value]);
  return JSON.stringify([user?.id, extra?.service, extra?.context, tags?.recoveryOutcome, reasons]);
}

const isCrashReport = ({ exceptions, extra }: Failure) =>
  exceptions.length > 0 && CRASH_SERVICES.some((service) => service === extra?.service);

/** Reports each distinct crash once per launch. */
export function createCrashFilter(): (failure: Failure) => boolean {
  const sent = new Set<string>();
  return (failure) => {
    if (!isCrashReport(failure)) return true;
    const fingerprint = getFingerprint(failure);
    if (sent.has(fingerprint)) return false;
    // Remembered before delivery, so a crash whose sending fails isn't sent again when it repeats.
    sent.add(fingerprint);
    return true;
  };
}

let user: MonitoredUser | undefined;
let send: ((error: unknown, details?: FailureDetails) => Promise<void>) | null = null;

export function initializeErrorMonitoring({ environment, errorMonitoringAddress }: MonitoringOptions): void {
  // Without an address, send stays null and captured errors are dropped silently.
  if (!errorMonitoringAddress) return;
  const isNew = createCrashFilter();
  send = async (failure, details) => {
    // Anything can be thrown or rejected with, so other values are wrapped to give the report a
    // name, message and stack.
    const error = failure instanceof Error ? failure : new Error(String(failure));
    // The message net::ERR_ABORTED is dropped, for instance, while net::ERR_CONNECTION_REFUSED is
    // still reported.
    if (IGNORED.test(error.message)) return;
    const report: Report = {
      ...details,
      exceptions: [{ type: error.name, value: error.message, stack: error.stack }],
      user,
      environment,
      release: app.getVersion(),
      time: new Date().toISOString(),
    };
    if (!isNew(report)) return;
    await net.fetch(errorMonitoringAddress, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify(report),
      signal: AbortSignal.timeout(TIMEOUT_MS),
    });
  };
  // This event only observes an uncaught exception; unlike a handler for uncaughtException, it
  // doesn't keep the process alive.
  process.on("uncaughtExceptionMonitor", (error) => errorMonitoring.captureException(error));
}

export const errorMonitoring = {
  captureException(error: unknown, details?: FailureDetails): void {
    // The function is async, so its faults arrive as rejections and end in the log. Callers
    // neither wait nor have to handle a failure of the reporting itself.
    send?.(error, details).catch((fault) => console.error("Failed to report an error:", fault));
  },
  setUser(next: MonitoredUser | undefined): void {
    user = next;
  },
};
