/*
 * Builds the addresses of the flow's steps and navigates between them, leaving through redirectUrl
 * or, without a usable one, to the websites list.
 */
import { type NavigateOptions, useNavigate, useSearchParams } from "react-router";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { useWebsiteFlowRoutes, type WebsiteFlowRoutes } from "./website-flow-context";

export type FlowStep = Exclude<keyof WebsiteFlowRoutes, "WEBSITES">;

/** Moves between the flow's steps. The website and the way back travel along in the URL. */
export function useFlowNavigation() {
  const routes = useWebsiteFlowRoutes();
  const navigate = useNavigate();
  const [params] = useSearchParams();
  const redirectUrl = safeAppPath(params.get("redirectUrl"));
  const exitPath = redirectUrl ?? routes.WEBSITES;

  function pathTo(step: FlowStep, changes?: Record<string, string | null>): string {
    // Changes come last, so they win over the current values, and empty or null ones drop out:
    // uuid a1 with isNew "true" gives ?uuid=a1&isNew=true. Other current parameters are not
    // carried over.
    const entries = Object.entries({ uuid: params.get("uuid"), redirectUrl, ...changes });
    return `${routes[step]}?${new URLSearchParams(entries.filter((entry): entry is [string, string] => Boolean(entry[1])))}`;
  }

  return {
    exitPath,
    pathTo,
    goTo: (step: FlowStep, options?: NavigateOptions) => void navigate(pathTo(step), options),
    exit: () => void navigate(exitPath),
  };
}
