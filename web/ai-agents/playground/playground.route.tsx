/*
 * Wires the playground page to its URL: it sets the page titles, loads the tab's data and decides
 * when that data is loaded again.
 */
import type { ShouldRevalidateFunction } from "react-router";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { loadWidgetModule } from "@/widget/preview/load-widget-module";
import { parseActivationParam, playgroundTabLoader } from "./activation";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { AiAgentPlayground as default } from "./AiAgentPlayground";

export const handle: RouteHandle = {
  pageTitle: { title: "Playground | AI Agents", description: "Try out how an AI Agent answers." },
};

export function loader(args: Parameters<typeof playgroundTabLoader>[0]) {
  // Not awaited, so the page's data doesn't wait for the widget.
  void loadWidgetModule();
  return playgroundTabLoader(args);
}

/**
 * Other search changes for the same agent keep the loaded data.
 */
export const shouldRevalidate: ShouldRevalidateFunction = ({ currentParams, nextParams, nextUrl }) =>
  currentParams.agentId !== nextParams.agentId || parseActivationParam(nextUrl.search) !== undefined;
