export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { AiAgentWalkthrough as default } from "./AiAgentWalkthrough";
