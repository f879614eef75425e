import { startTransition } from "react";
import { createRoot } from "react-dom/client";
import { createBrowserRouter, RouterProvider } from "react-router";
import { BASENAME } from "@/foundation/links/strip-basename";
import { tolerateTranslation } from "@/foundation/react/tolerate-translation";
import { registerStaleBuildRecovery } from "@/foundation/stale-build/stale-build";
import { installDebugTools } from "./app-shell/debug/install-debug-tools";
import { rootRoute } from "./root";

// The page's security policy forbids to compile a schema into code, so Zod needn't try.
Object.assign(globalThis, { __zod_globalConfig: { jitless: true } });
registerStaleBuildRecovery();
tolerateTranslation();
installDebugTools();

async function start() {
  // Date handling relies on Temporal, which some browsers still lack.
  if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");
  const router = createBrowserRouter([rootRoute], { basename: `${BASENAME}/` });
  // For the browser tests, which open hundreds of pages without loading each anew.
  Object.assign(globalThis, { appRouter: router });
  // In a transition, React renders the first screen in slices, beside the requests that it starts.
  startTransition(() => {
    createRoot(document.getElementById("root") as HTMLElement).render(<RouterProvider router={router} />);
  });
}

// Not awaited here: Safari would run the screens, which import this chunk, before it is ready.
void start();
