import { startTransition } from "react";
import { hydrateRoot } from "react-dom/client";
import { HydratedRouter } from "react-router/dom";
import { registerStaleBuildRecovery } from "@/foundation/stale-build/stale-build";
import { installDebugTools } from "./app-shell/debug/install-debug-tools";

registerStaleBuildRecovery();
installDebugTools();
// Dates stand on a part of the language that not every browser has yet.
if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");

startTransition(() => {
  hydrateRoot(document, <HydratedRouter />);
});
