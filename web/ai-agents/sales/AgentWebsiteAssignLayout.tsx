import { useEffect, useRef } from "react";
import { Outlet, useLocation, useParams } from "react-router";
import { useAssignWebsiteToAgent, WEBSITE_UUID_PARAM } from "@/services/upsell/use-assign-website-to-agent";

/**
 * Connects the website of the open page to the route's agent, once for each navigation: a step may have signed in to
 * the store, which lets the agent do more there.
 */
export function AgentWebsiteAssignLayout() {
  const { agentId = "" } = useParams();
  const { key, search, state } = useLocation();
  const { assignWebsite } = useAssignWebsiteToAgent(agentId);
  const handledKey = useRef<string>(undefined);
  const websiteUuid = new URLSearchParams(search).get(WEBSITE_UUID_PARAM);
  // The later steps of a setup that is only finished must not turn skills on again either.
  const assignedUuid = useRef<string>(undefined);

  useEffect(() => {
    if (!websiteUuid || handledKey.current === key) return;
    if (state?.isFinishSetup === true) assignedUuid.current = websiteUuid;
    if (assignedUuid.current === websiteUuid) return;
    handledKey.current = key;
    void assignWebsite(websiteUuid);
  });
  return <Outlet />;
}
