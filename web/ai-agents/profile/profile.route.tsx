import { aiAgentQuery, refreshAiAgent } from "@/services/ai-agents/agents.get";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { ChatPreviewGrid } from "../skills/ChatPreviewGrid";
import { ChatPreview, ChatPreviewProvider } from "../test-chat/ChatPreview";
import { AgentProfile } from "./AgentProfile";
import { ProfileSkillActions } from "./skills/ProfileSkillActions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const clientLoader = signedInLoader(async ({ params: { agentId = "" } }) => {
  // No push tells of a colleague's changes.
  if (aiAgentQuery.read(agentId)) void refreshAiAgent(agentId);
  await Promise.all([
    aiAgentQuery.ensure(agentId),
    groupsQuery.ensure(),
    skillsQuery.ensure(),
    hubSourcesQuery.ensure(),
  ]);
  return null;
});

export default function ProfilePage() {
  return (
    <ChatPreviewGrid
      mobileSectionLabel="Profile"
      preview={
        <ChatPreviewProvider>
          <ChatPreview />
        </ChatPreviewProvider>
      }
    >
      <AgentProfile />
      <ProfileSkillActions />
    </ChatPreviewGrid>
  );
}
