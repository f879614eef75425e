import { startTransition, useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { createBrowserRouter, type DataRouter, RouterProvider } from "react-router";
import { BASENAME } from "@/foundation/links/strip-basename";
import { tolerateTranslation } from "@/foundation/react/tolerate-translation";
import { registerStaleBuildRecovery } from "@/foundation/stale-build/stale-build";
import { firstScreenGate } from "@/routing/first-screen/first-screen-gate";
import { installDebugTools } from "./app-shell/debug/install-debug-tools";
import { rootRoute } from "./root";

// The page's security policy forbids to compile a schema into code, so Zod needn't try.
Object.assign(globalThis, { __zod_globalConfig: { jitless: true } });
registerStaleBuildRecovery();
tolerateTranslation();
installDebugTools();

/**
 * React renders the first screen in slices, beside the requests that it starts. Any later one shows in the next frame, so
 * that what has been left takes no more keys.
 */
function App({ router }: { router: DataRouter }) {
  const [isStarted, setIsStarted] = useState(false);
  useEffect(() => void firstScreenGate.opened.then(() => startTransition(() => setIsStarted(true))), []);
  return <RouterProvider router={router} useTransitions={isStarted ? false : undefined} />;
}

async function start() {
  // Date handling relies on Temporal, which some browsers still lack.
  if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");
  const router = createBrowserRouter([rootRoute], { basename: `${BASENAME}/` });
  // For the browser tests, which open hundreds of pages without loading each anew.
  Object.assign(globalThis, { appRouter: router });
  startTransition(() => {
    createRoot(document.getElementById("root") as HTMLElement).render(<App router={router} />);
  });
}

// Not awaited here: Safari would run the screens, which import this chunk, before it is ready.
void start();
