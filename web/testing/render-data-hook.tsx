import { renderHook } from "vitest-browser-react";
import { CacheProvider } from "./render-in-app";

/** Renders a hook that reads server data, with the page's query client. */
export function renderDataHook<Result>(useHook: () => Result) {
  return renderHook(() => useHook(), { wrapper: CacheProvider });
}
