/**
 * Holds the one installed monitoring client and forwards errors to it, so callers need not know
 * whether or when a client was installed.
 */
export interface FailureDetails {
  extra?: Record<string, unknown>;
  tags?: Record<string, string>;
}

export interface ErrorMonitoringClient {
  captureException: (error: unknown, details?: FailureDetails) => void;
}

let installedClient: ErrorMonitoringClient | null = null;

export function installErrorMonitoring(client: ErrorMonitoringClient | null): void {
  installedClient = client;
}

/** Reports errors to the monitoring service. Does nothing if none is configured. */
export const errorMonitoring: ErrorMonitoringClient = {
  captureException(error, details) {
    try {
      installedClient?.captureException(error, details);
    } catch (fault) {
      // `logError` would call `captureException` again and could loop on a client that keeps
      // failing.
      console.warn("Failed to report an error:", fault);
    }
  },
};
