import { startTransition } from "react";
import { hydrateRoot } from "react-dom/client";
import { HydratedRouter } from "react-router/dom";
import { tolerateTranslation } from "@/foundation/react/tolerate-translation";
import { registerStaleBuildRecovery } from "@/foundation/stale-build/stale-build";
import { installDebugTools } from "./app-shell/debug/install-debug-tools";
import { keepStylesheetOrder } from "./app-shell/start/keep-stylesheet-order";
import { retryStylesheetsWhenOnline } from "./app-shell/start/retry-stylesheets";

// The page's security policy forbids to compile a schema into code, so Zod needn't try.
Object.assign(globalThis, { __zod_globalConfig: { jitless: true } });
registerStaleBuildRecovery();
tolerateTranslation();
keepStylesheetOrder();
retryStylesheetsWhenOnline();
installDebugTools();

async function start() {
  // Date handling relies on Temporal, which some browsers still lack.
  if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");
  startTransition(() => {
    hydrateRoot(document, <HydratedRouter />);
  });
}

// Not awaited here: Safari would run the screens, which import this chunk, before it is ready.
void start();
