/*
 * Lists bots and changes them in batches. `findBot` serves both the single lookup and the updates,
 * which write into the stored bot, carry its teams over and then push it. `batch` from the agent
 * actions gives each update its own answer.
 */
import deployment from "@/foundation/config/deployment.json";
import type { BotAgent } from "@/services/configuration/configuration.types";
import { type Fields, getOptionalFlag, getText } from "../../../fields";
import { notFound } from "../../../service-error";
import type { State } from "../../../workspace/state";
import { setTeamsOfMember } from "../../../workspace/team-members";
import type { Actions } from "../actions";
import { requireAdmin } from "../permissions";
import { batch } from "./agent-actions";
import { takeChanges } from "./take-changes";

/**
 * Other fields of a request, such as `owner_client_id`, aren't listed here and so aren't taken
 * over.
 */
const CHANGEABLE = [
  "name",
  "avatar",
  "job_title",
  "max_chats_count",
  "groups",
  "work_scheduler",
  "timezone",
  "login_status",
  "default_group_priority",
] as const;

export function createBotActions(state: State): Actions {
  function findBot(body: Fields): BotAgent {
    const bot = state.workspace.bots.find(({ id }) => id === getText(body, "id"));
    if (!bot) throw notFound("Bot");
    return bot;
  }

  return {
    /** Without `all`, only the bots of outside applications. */
    list_bots(body) {
      const { bots } = state.workspace;
      if (getOptionalFlag(body, "all")) return bots;
      const { aiAgent, internalBots } = deployment.config;
      // The two clients of the deployment itself; bots that belong to either are left out unless
      // `all` is set.
      const own = [aiAgent.aiAgentOwnerClientId, internalBots.workflowsClientId];
      return bots.filter(({ owner_client_id }) => !own.includes(owner_client_id));
    },
    get_bot: findBot,
    batch_update_bots: batch((body, caller) => {
      // Checked for each request, before the bot is looked up or changed.
      requireAdmin(caller);
      const bot = findBot(body);
      const changes = takeChanges<BotAgent>(body, CHANGEABLE);
      Object.assign(bot, changes);
      if (changes.groups) setTeamsOfMember(state.workspace, bot.id, changes.groups);
      // Sends a copy of the whole bot after the change, not only the changed fields.
      state.pushes.send("bot_updated", { ...bot });
    }),
  };
}
