import { Suspense } from "react";
import { useLocation, useParams } from "react-router";
import { PageHeader } from "@/design-system/page/Page";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import { findAgentTab } from "../navigation/use-agent-tabs";
import { AiAgentReadinessBadge } from "../readiness/AiAgentReadinessBadge";
import { AiAgentActionsMenu } from "./AiAgentActionsMenu";

/** Names the open tab, and tells whether its agent answers customers. */
export function AgentSectionHeader() {
  const { agentId = "" } = useParams();
  const { pathname } = useLocation();
  // On the way to another section, the open page stays until that has loaded.
  const tab = findAgentTab(usePendingPathname()) ?? findAgentTab(pathname);
  if (!tab) return null;
  return (
    <PageHeader
      title={tab.label}
      actions={
        <Suspense fallback={<SkeletonText animated width={120} height={32} />}>
          <AiAgentReadinessBadge agentId={agentId} />
          <AiAgentActionsMenu key={agentId} agentId={agentId} />
        </Suspense>
      }
    />
  );
}
