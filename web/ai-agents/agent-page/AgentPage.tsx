import { useMatches } from "react-router";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { AgentPageFrame } from "./AgentPageFrame";
import { AgentSectionHeader } from "./AgentSectionHeader";
import { AgentTabOutlet } from "./AgentTabOutlet";

export function AgentPage() {
  const hasOwnHeader = useMatches().some(({ handle }) => (handle as RouteHandle | undefined)?.hideAgentHeader);
  return (
    <AgentPageFrame header={!hasOwnHeader && <AgentSectionHeader />}>
      <AgentTabOutlet />
    </AgentPageFrame>
  );
}
