/*
 * Defines the route of the launch guide: its page title, its component and a loader that may
 * redirect before anything is shown.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { loadWidgetModule } from "@/widget/preview/load-widget-module";
import { launchGuideTabLoader } from "./launch-guide-loader";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { LaunchGuide as default } from "./LaunchGuide";

export const handle: RouteHandle = {
  pageTitle: { title: "Launch guide | AI Agents", description: "Prepare an AI Agent for its first chats." },
};

export function loader(args: Parameters<typeof launchGuideTabLoader>[0]) {
  // Not awaited, so the widget starts loading early without delaying the loader's decision.
  void loadWidgetModule();
  return launchGuideTabLoader(args);
}
