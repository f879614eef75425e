import { Outlet, useLoaderData, useSearchParams } from "react-router";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { getSkillOrigin } from "@/foundation/paths/skill-origin";
import type { loader } from "@/routing/frames/layout-loader";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { WorkflowsIframe } from "./WorkflowsIframe";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { loader } from "@/routing/frames/layout-loader";

export const handle: RouteHandle = {
  pageTitle: { title: "Playbook", description: "Everything that your AI agents and your team can do by themselves." },
};

/** A new token would reload the frame. It gets later ones by message. */
export const shouldRevalidate = () => false;

/** Keeps the hosted creator for the whole section, so that it loads once. */
export default function PlaybookLayout() {
  const { token } = useLoaderData<typeof loader>();
  const [searchParams] = useSearchParams();
  return (
    <WorkflowsIframe token={token} baseRoute={PLAYBOOK} backPath={getSkillOrigin(searchParams) ?? undefined}>
      <main style={{ display: "contents" }}>
        <Outlet />
      </main>
    </WorkflowsIframe>
  );
}
