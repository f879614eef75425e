import { startTransition, useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { createBrowserRouter, type DataRouter, NavigationType } from "react-router";
import { RouterProvider } from "react-router/dom";
import { BASENAME } from "@/foundation/links/strip-basename";
import { tolerateTranslation } from "@/foundation/react/tolerate-translation";
import { registerStaleBuildRecovery } from "@/foundation/stale-build/stale-build";
import { firstScreenGate } from "@/routing/first-screen/first-screen-gate";
import { installDebugTools } from "./app-shell/debug/install-debug-tools";
import { createRootRoute } from "./root";

// The page's security policy forbids to compile a schema into code, so Zod needn't try.
Object.assign(globalThis, { __zod_globalConfig: { jitless: true } });
registerStaleBuildRecovery();
tolerateTranslation();
installDebugTools();

/**
 * React renders a screen in slices, beside the requests that it starts. Only in the inbox, each but the first shows in the
 * next frame, so that a conversation that has been left takes no more keys.
 */
function App({ router }: { router: DataRouter }) {
  const [isInInbox, setIsInInbox] = useState(false);
  useEffect(() => {
    function follow({ navigation, location } = router.state): void {
      const { pathname } = navigation.location ?? location;
      const isPastStart = firstScreenGate.isOpen() || navigation.historyAction === NavigationType.Push;
      setIsInInbox(isPastStart && pathname.startsWith(`${BASENAME}/inbox`));
    }
    void firstScreenGate.opened.then(() => follow());
    return router.subscribe((state) => follow(state));
  }, [router]);
  return <RouterProvider router={router} useTransitions={isInInbox ? false : undefined} />;
}

async function start() {
  // Date handling relies on Temporal, which some browsers still lack.
  if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");
  const router: DataRouter = createBrowserRouter([createRootRoute(() => router)], { basename: `${BASENAME}/` });
  // For the browser tests, which open hundreds of pages without loading each anew.
  Object.assign(globalThis, { appRouter: router });
  startTransition(() => {
    createRoot(document.getElementById("root") as HTMLElement).render(<App router={router} />);
  });
}

// Not awaited here: Safari would run the screens, which import this chunk, before it is ready.
void start();
