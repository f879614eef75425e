import type { ComponentType } from "react";
import {
  type ActionFunction,
  type LoaderFunction,
  Outlet,
  type RouteObject,
  type ShouldRevalidateFunction,
} from "react-router";
import { loadThroughOutage } from "@/foundation/stale-build/page-server";
import { loadWithoutReload } from "@/foundation/stale-build/stale-build";

/** What a route module may export. */
interface RouteModule {
  default?: ComponentType;
  ErrorBoundary?: ComponentType;
  loader?: LoaderFunction;
  action?: ActionFunction;
  shouldRevalidate?: ShouldRevalidateFunction;
  handle?: unknown;
}

/** Makes any other export a type error, since the router would ignore it. */
type Checked<Module> = Module & { [Name in Exclude<keyof Module, keyof RouteModule>]: never };
type ImportModule<Module> = () => Promise<Checked<Module>>;

/** While the server is out of reach, a navigation waits for its code, and the screen before it stays. */
function loadLazily(importModule: () => Promise<RouteModule>) {
  const loadModule = () => loadWithoutReload(importModule);
  const load = async () => {
    // A route that only redirects has no screen, about which the router would warn.
    const { default: Component = Outlet, ...properties } = await loadThroughOutage(loadModule);
    return { Component, ...properties };
  };
  return Object.assign(load, { prefetch: loadModule });
}

type LazyModule = ReturnType<typeof loadLazily>;

/** Loads a route's code before somebody opens it, and resolves to its loader. No outage or new release is reported. */
export const prefetchRoute = async ({ lazy, loader }: RouteObject) =>
  lazy ? (await (lazy as LazyModule).prefetch()).loader : loader;

/** A route whose screen is the module that `importModule` imports, such as `() => import("./tags.route")`. */
export function route<Module extends RouteModule>(
  path: string,
  importModule: ImportModule<Module>,
  children?: RouteObject[],
): RouteObject {
  return { path, lazy: loadLazily(importModule), children };
}

/** The screen at the path of the routes around it. */
export function index<Module extends RouteModule>(importModule: ImportModule<Module>): RouteObject {
  return { index: true, lazy: loadLazily(importModule) };
}

/** A frame around routes, which adds nothing to their paths. */
export function layout<Module extends RouteModule>(
  importModule: ImportModule<Module>,
  children: RouteObject[],
): RouteObject {
  return { lazy: loadLazily(importModule), children };
}
