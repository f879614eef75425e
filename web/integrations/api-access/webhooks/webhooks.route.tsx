/*
 * Wires the webhooks settings page into the router, pairing its re-exported loader, component and
 * error boundary with a fixed page title.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { loadWebhooksRoute as loader } from "./load-webhooks-route";
export { Webhooks as default } from "./Webhooks";

export const handle: RouteHandle = {
  pageTitle: { title: "Webhooks | Settings", description: "Tell your tools what happens in Ruxo." },
};
