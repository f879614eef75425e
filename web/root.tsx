/*
 * Defines the root route, which frames every screen with the theme, page titles, toasts and scroll
 * restoration. Before a screen renders, the middleware runs, then the loader fetches the signed-in
 * agent. The loader and the component both ask `isSignedOutPath`, so that paths open to signed-out
 * visitors skip the agent as well as the frame that goes with it.
 */
import "@/design-system/tokens/theme.css";
import { type DataRouter, Outlet, type RouteObject, ScrollRestoration, useLocation } from "react-router";
import { focusPressedButtons } from "@/design-system/focus/focus-pressed-buttons";
import { keepCaret } from "@/design-system/focus/typing";
import { Toasts } from "@/design-system/toast/Toasts";
import { ignoreStrayFiles } from "@/design-system/upload-file/ignore-stray-files";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { ThemeProvider } from "@/foundation/theme/ThemeProvider";
import { useThemeStore } from "@/foundation/theme/use-theme-store";
import { FullscreenLoadingAnimation } from "@/routing/errors/FullscreenLoadingAnimation";
import { RoutePageMeta } from "@/routing/titles/PageMeta";
import { QueryClientDevtoolsProvider } from "./app-shell/debug/QueryClientDevtoolsProvider";
import { completeRedirects } from "./app-shell/root/complete-redirects";
import { loadSignedInAgent, requireSignIn } from "./app-shell/root/load-signed-in-agent";
import { ErrorBoundary } from "./app-shell/root/RootErrorBoundary";
import { rootShouldRevalidate } from "./app-shell/root/root-should-revalidate";
import { SignedInRoot } from "./app-shell/root/SignedInRoot";
import { isSignedOutPath } from "./app-shell/root/signed-out-paths";
import { useThirdPartyScripts } from "./app-shell/root/use-third-party-scripts";
import { routes } from "./routes";

/** A constant element, so that a navigation doesn't render the whole frame. */
const SIGNED_IN = (
  <SignedInRoot>
    <Outlet />
  </SignedInRoot>
);

/**
 * `useLocation` renders this component on each navigation, which is why the signed-in frame is a
 * constant outside it.
 */
function Root() {
  const { theme, setTheme } = useThemeStore();
  const { pathname } = useLocation();
  useThirdPartyScripts();
  useMountEffect(keepCaret);
  useMountEffect(focusPressedButtons);
  useMountEffect(ignoreStrayFiles);
  return (
    <ThemeProvider theme={theme} onSetTheme={setTheme}>
      <QueryClientDevtoolsProvider>
        <RoutePageMeta />
        {isSignedOutPath(pathname) ? <Outlet /> : SIGNED_IN}
        <Toasts />
        <ScrollRestoration />
      </QueryClientDevtoolsProvider>
    </ThemeProvider>
  );
}

/**
 * React Router shows this on the first page load, until the initial loaders are done.
 */
const HydrateFallback = () => <FullscreenLoadingAnimation id="hydrate-fallback" />;

/**
 * Takes a function instead of the router, because the router is created from this route and
 * doesn't exist yet at this point.
 */
export const createRootRoute = (getRouter: () => DataRouter): RouteObject => ({
  path: "/",
  Component: Root,
  ErrorBoundary,
  HydrateFallback,
  middleware: [requireSignIn, completeRedirects(getRouter)],
  async loader({ request }) {
    // The path comes from the request, as loaders run outside React and can't use hooks. The agent
    // is awaited, so a failure ends up in the route's `ErrorBoundary`.
    if (!isSignedOutPath(new URL(request.url).pathname)) await loadSignedInAgent();
    // The loader is there to wait for the agent, not to pass data to the component.
    return null;
  },
  shouldRevalidate: rootShouldRevalidate,
  children: routes,
});
