import { loadWidgetModule } from "@/widget/preview/load-widget-module";
import { playgroundTabLoader } from "./activation";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { AiAgentPlayground as default } from "./AiAgentPlayground";

export function clientLoader(args: Parameters<typeof playgroundTabLoader>[0]) {
  void loadWidgetModule();
  return playgroundTabLoader(args);
}
