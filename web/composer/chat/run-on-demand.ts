import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";

/** Runs a tool whose code loads on first use. */
export function runOnDemand<Module>(loading: Promise<Module>, run: (module: Module) => unknown): void {
  loading.then(run).catch((error: unknown) => {
    logError("Failed to run a tool of the composer:", error);
    showToast({ kind: "error", content: "Couldn't load this tool. Try again." });
  });
}
