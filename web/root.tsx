import "@/design-system/tokens/theme.css";
import type { ReactNode } from "react";
import { Links, Meta, Outlet, Scripts, ScrollRestoration, useLocation } from "react-router";
import { focusPressedButtons } from "@/design-system/focus/focus-pressed-buttons";
import { followKeyPresses } from "@/design-system/focus/focus-successor";
import { keepCaret } from "@/design-system/focus/kept-caret";
import { Toasts } from "@/design-system/toast/Toasts";
import { ignoreStrayFiles } from "@/design-system/upload-file/ignore-stray-files";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { staleBuildRecoveryScript } from "@/foundation/stale-build/stale-build";
import { ThemeProvider } from "@/foundation/theme/ThemeProvider";
import { useThemeStore } from "@/foundation/theme/use-theme-store";
import { FullscreenLoadingAnimation } from "@/routing/errors/FullscreenLoadingAnimation";
import { DocumentMeta, RoutePageMeta } from "@/routing/titles/PageMeta";
import { DEFAULT_PAGE_TITLE } from "@/routing/titles/page-titles";
import { QueryClientDevtoolsProvider } from "./app-shell/debug/QueryClientDevtoolsProvider";
import { keepFragment } from "./app-shell/root/keep-fragment";
import { loadSignedInAgent, requireSignIn } from "./app-shell/root/load-signed-in-agent";
import { rootShouldRevalidate } from "./app-shell/root/root-should-revalidate";
import { SignedInRoot } from "./app-shell/root/SignedInRoot";
import { isSignedOutPath } from "./app-shell/root/signed-out-paths";
import { useThirdPartyScripts } from "./app-shell/root/use-third-party-scripts";
import { blockedStorageNotice, legacyDesktopClientRedirect, loadingThemeScript } from "./app-shell/start/start-scripts";

export { ErrorBoundary } from "./app-shell/root/RootErrorBoundary";
export const shouldRevalidate = rootShouldRevalidate;

const START_SCRIPTS = [legacyDesktopClientRedirect, blockedStorageNotice, loadingThemeScript, staleBuildRecoveryScript];

export function Layout({ children }: { children: ReactNode }) {
  return (
    <html lang="en" suppressHydrationWarning>
      <head>
        <meta charSet="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="preload" as="image" href="/app/loading.webp" />
        <link rel="preload" as="image" href="/app/loading-dark.webp" />
        <link rel="icon" href="/app/favicon-notification.ico" />
        <link rel="shortcut icon" href="/app/favicon.ico" />
        <Meta />
        {START_SCRIPTS.map((script) => (
          // biome-ignore lint/security/noDangerouslySetInnerHtml: our own scripts, which must run before any module.
          <script key={script.length} dangerouslySetInnerHTML={{ __html: script }} suppressHydrationWarning />
        ))}
        <Links />
      </head>
      <body suppressHydrationWarning>
        {children}
        <ScrollRestoration />
        <Scripts />
      </body>
    </html>
  );
}

/** Also the static start page, since the build renders the document with it. */
export function HydrateFallback() {
  return (
    <>
      <DocumentMeta {...DEFAULT_PAGE_TITLE} />
      <FullscreenLoadingAnimation id="hydrate-fallback" />
    </>
  );
}

export const clientMiddleware = [requireSignIn, keepFragment];

export async function clientLoader({ request }: { request: Request }) {
  if (!isSignedOutPath(new URL(request.url).pathname)) await loadSignedInAgent();
  return null;
}

/** A constant element, so that a navigation doesn't render the whole frame. */
const SIGNED_IN = (
  <SignedInRoot>
    <Outlet />
  </SignedInRoot>
);

export default function Root() {
  const { theme, setTheme } = useThemeStore();
  const { pathname } = useLocation();
  useThirdPartyScripts();
  useMountEffect(keepCaret);
  useMountEffect(focusPressedButtons);
  useMountEffect(followKeyPresses);
  useMountEffect(ignoreStrayFiles);
  return (
    <ThemeProvider theme={theme} onSetTheme={setTheme}>
      <QueryClientDevtoolsProvider>
        <RoutePageMeta />
        {isSignedOutPath(pathname) ? <Outlet /> : SIGNED_IN}
        <Toasts />
      </QueryClientDevtoolsProvider>
    </ThemeProvider>
  );
}
