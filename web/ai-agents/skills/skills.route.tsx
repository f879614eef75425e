/*
 * Loads and shows the skills page of one agent beside a chat preview. The loader makes sure the
 * agent is loaded before the page renders, and the page then shows either the custom skills alone
 * or the built-in ones as well, depending on an environment flag. Which settings dialog is open
 * comes from useSkillModalParam, so the built-in skills open a dialog through it.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { ViewOnlyAlert } from "@/knowledge/ViewOnlyAlert";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentQuery, refreshAiAgent } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ChatPreview, ChatPreviewProvider } from "../test-chat/ChatPreview";
import { BuiltInSkills } from "./BuiltInSkills";
import { ChatPreviewGrid } from "./ChatPreviewGrid";
import { CustomSkillCards } from "./custom/CustomSkillCards";
import { CustomSkillsList } from "./custom/CustomSkillsList";
import { prefetchAgentCustomSkills } from "./custom/use-agent-custom-skills";
import { SkillSettingsDialog } from "./SkillSettingsDialog";
import styles from "./Skills.module.css";
import { ADMIN_NOTE } from "./skill-texts";
import { useSkillModalParam } from "./use-skill-modal-param";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Skills | AI Agents", description: "Choose what an AI Agent does during a chat." },
};

export const loader = signedInLoader(async ({ params: { agentId = "" } }) => {
  // Not awaited, so the custom skills load alongside the agent without holding up the page.
  prefetchAgentCustomSkills(agentId);
  // Has to be read before the agent is ensured below; asked afterwards, a first visit would look
  // like a repeated one and refresh an agent that has just been loaded.
  const isVisited = aiAgentQuery.read(agentId) !== undefined;
  const ids = await aiAgentsQuery.ensure();
  // The page around this one leads away from an unknown agent.
  if (!ids.includes(agentId)) return null;
  // A first visit waits here. On a later one the agent that is already held is shown at once, and
  // the refresh runs in the background.
  await aiAgentQuery.ensure(agentId);
  // No push tells of a colleague's changes.
  if (isVisited) void refreshAiAgent(agentId);
  return null;
});

export default function SkillsPage() {
  const { agentId } = useParams();
  const canManage = useCanManageAiAgents();
  const hasAccessToZideVazOnly = usePermission(Permission.AccessToZideVazOnly);
  // There the built-in skills stand on the agent's profile and on its sales tab.
  const isList = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection);
  const { currentModal, openModal, closeModal } = useSkillModalParam({ canOpen: canManage, hasAccessToZideVazOnly });
  // State instead of a ref object: the setter is called with the element once it is mounted, and
  // the new render passes it to the skill lists, which get null until then.
  const [scrollParent, setScrollParent] = useState<HTMLElement | null>(null);
  // The keys reset local state: another agent mounts the skills anew, and another agent or another
  // dialog mounts the settings anew, so nothing typed for one skill carries over to the next.
  return (
    <ChatPreviewGrid
      mobileSectionLabel="Skills"
      fullWidth={isList}
      settingsScrollRef={setScrollParent}
      preview={
        <ChatPreviewProvider>
          <ChatPreview />
        </ChatPreviewProvider>
      }
    >
      <div key={agentId} className={styles.skills}>
        <ViewOnlyAlert message={ADMIN_NOTE} />
        {isList ? (
          <CustomSkillsList scrollParent={scrollParent} />
        ) : (
          <>
            <BuiltInSkills disabled={!canManage} onOpen={openModal} />
            <CustomSkillCards scrollParent={scrollParent} />
          </>
        )}
      </div>
      <SkillSettingsDialog key={`${agentId} ${currentModal}`} selectedSkill={currentModal} onClose={closeModal} />
    </ChatPreviewGrid>
  );
}
