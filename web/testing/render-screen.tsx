import type { ComponentType, ReactElement } from "react";
import { Suspense } from "react";
import { Outlet, type RouteObject } from "react-router";
import { page } from "vitest/browser";
import { Toasts } from "@/design-system/toast/Toasts";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { ThemeProvider } from "@/foundation/theme/ThemeProvider";
import { useThemeStore } from "@/foundation/theme/use-theme-store";
import { RouteErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
import { startTicketSession } from "@/services/fernholt/socket/start-ticket-session";
import { startAgentChatSession } from "@/services/push/start-agent-chat-session";
import { type RenderOptions, renderInApp } from "./render-in-app";
import { isWorkspaceOpen, openWorkspace } from "./workspace";

export { openWorkspace, sandbox, Teammate, waitForConnection } from "./workspace";

/** What the application's root gives every screen, without the navigation around it. */
function ScreenRoot() {
  const { theme, setTheme } = useThemeStore();
  useMountEffect(startAgentChatSession);
  useMountEffect(startTicketSession);
  return (
    <ThemeProvider theme={theme} onSetTheme={setTheme}>
      <div style={{ display: "grid", gridTemplate: "minmax(0, 1fr) / minmax(0, 1fr)", height: "100vh" }}>
        <Suspense>
          <Outlet />
        </Suspense>
      </div>
      <Toasts />
    </ThemeProvider>
  );
}

interface ScreenOptions extends Omit<RenderOptions, "layout"> {
  /** The window's width; 390 gives the narrow layout. */
  width?: number;
}

/**
 * Renders an element or routes as the application does, for a signed-in agent against a real sandbox, with both
 * sockets. `render-screen.test.tsx` shows the ways to use it.
 */
export async function renderScreen(
  content: ReactElement | RouteObject[],
  { width = 1280, ...options }: ScreenOptions = {},
) {
  if (!isWorkspaceOpen()) await openWorkspace();
  await page.viewport(width, 800);
  return renderInApp(content, { ...options, layout: { Component: ScreenRoot, ErrorBoundary: RouteErrorBoundary } });
}

/** Its components take no props: the build passes none to a component that a route module re-exports. */
interface RouteModule {
  default?: ComponentType;
  ErrorBoundary?: ComponentType;
  loader?: (args: never) => unknown;
  shouldRevalidate?: RouteObject["shouldRevalidate"];
  handle?: unknown;
}

/** Mounts a route module (`import * as module from "./x.route"`) as the build does. An empty path is the index. */
export function routeOf(path: string, module: RouteModule, children?: RouteObject[]): RouteObject {
  const { default: Component, ErrorBoundary, loader, shouldRevalidate, handle } = module;
  return {
    ...(path === "" && !children ? { index: true } : { path, children }),
    handle,
    shouldRevalidate,
    loader: loader as RouteObject["loader"],
    Component,
    ErrorBoundary,
  };
}
