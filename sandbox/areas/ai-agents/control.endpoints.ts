/*
 * Gives the AI agents the priority "last" in each team that lists them, changing the workspace's
 * teams in place and passing over the other ids.
 */
import { controlApi } from "../../services/control";
import { listTeamsOfMembers } from "../team/team-members";

export const endpoints = [
  controlApi.post("/ai-agents/back-up", {
    handle({ workspace }) {
      const botIds = new Set(workspace.aiAgents.map((agent) => agent.platform_bot_id));
      for (const { agent_priorities = {} } of workspace.teams) {
        for (const id of Object.keys(agent_priorities)) if (botIds.has(id)) agent_priorities[id] = "last";
      }
      listTeamsOfMembers(workspace);
    },
  }),
];
