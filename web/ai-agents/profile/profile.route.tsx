/*
 * Serves the profile page of one agent: the loader fills the query caches, and the page then puts
 * a notice, the profile and the skill actions beside a chat preview. The loader hands over no data
 * of its own and returns null on every path.
 */
import { ViewOnlyAlert } from "@/knowledge/ViewOnlyAlert";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentQuery, refreshAiAgent } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { checkPermission, lacksPermission, Permission } from "@/services/permissions/permissions";
import { ChatPreviewGrid } from "../skills/ChatPreviewGrid";
import { ChatPreview, ChatPreviewProvider } from "../test-chat/ChatPreview";
import { AgentProfile } from "./AgentProfile";
import styles from "./AgentProfile.module.css";
import { ProfileSkillActions } from "./skills/ProfileSkillActions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Profile | AI Agents",
    description: "Choose how an AI Agent introduces itself, and which chats it takes.",
  },
};

export const loader = signedInLoader(async ({ params: { agentId = "" } }) => {
  if (lacksPermission(Permission.MessagingModuleMembership)) return null;
  // Has to be read before the agent is ensured below. Afterwards the cache would be filled, and a
  // first visit would look like a repeated one.
  const isVisited = aiAgentQuery.read(agentId) !== undefined;
  // The four requests run side by side, and one failure rejects the loader. Groups are fetched
  // only for those with access to chats; others get an empty list. Only the agents' ids are used
  // here.
  const [ids] = await Promise.all([
    aiAgentsQuery.ensure(),
    checkPermission(Permission.MessagingModuleAccess).then((hasChats) => (hasChats ? groupsQuery.ensure() : [])),
    skillsQuery.ensure(),
    hubSourcesQuery.ensure(),
  ]);
  // The page around this one leads away from an unknown agent.
  if (!ids.includes(agentId)) return null;
  // Loaded after the check of the ids, so no request goes out for an unknown agent.
  await aiAgentQuery.ensure(agentId);
  // No push tells of a colleague's changes.
  if (isVisited) void refreshAiAgent(agentId);
  // The refresh above isn't awaited: a repeated visit shows the cached agent at once and updates
  // it later.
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
      <ViewOnlyAlert className={styles.notice} />
      <AgentProfile />
      <ProfileSkillActions />
    </ChatPreviewGrid>
  );
}
