/*
 * Decides where the bare section address leads, and shows an empty state if it leads nowhere. The
 * loader tries the remembered page first, then the permission, then the oldest agent; a null
 * result lets the component render.
 */
import { redirect } from "react-router";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Page } from "@/design-system/page/Page";
import { AiAgent } from "@/icons/lib/AiAgent";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { resolveDefaultTabPath } from "./default-tab";
import { findRememberedPage } from "./restore-section-page";

export const loader = signedInLoader(async ({ request }) => {
  const remembered = findRememberedPage(request);
  if (remembered) return redirect(remembered);
  // This has to come before the agent list is requested, so that people without the permission go
  // to Copilot and never cause that request.
  if (!(await checkPermission(Permission.MessagingModuleMembership)))
    return redirect(getAiAgentPaths().copilotKnowledge);
  const agentId = getOldestAiAgentId(await aiAgentsQuery.ensure());
  // The search string is carried over to the agent's page, so the resolved path must not bring a
  // query of its own.
  return agentId ? redirect((await resolveDefaultTabPath(agentId)) + new URL(request.url).search) : null;
});

/** Only rendered without any agent. */
export default function NoAiAgentsEmptyState() {
  return (
    <Page title="AI Agents">
      <EmptyState
        centered
        icon={<Icon source={AiAgent} />}
        title="No AI Agents"
        description="You don't have any AI Agents yet."
      />
    </Page>
  );
}
