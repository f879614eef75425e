/*
 * Lists bots, returns one by its id and changes them in batches. An update writes to the stored
 * bot, passes its teams on to setTeamsOfMember and pushes the result to the clients. Only the
 * update asks for an admin.
 */
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import { type BotAgent, GroupAgentPriority } from "@/services/configuration/configuration.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { batchAction, configurationAction, requireChatAdmin } from "../../services/quintaro";
import { memberFields } from "./member-fields";
import { setTeamsOfMember } from "./team-members";

const { aiAgent, internalBots } = config;
const OWN_CLIENT_IDS = [aiAgent.aiAgentOwnerClientId, internalBots.workflowsClientId];

const findBot = ({ bots }: Workspace, id: string): BotAgent =>
  found(
    bots.find((bot) => bot.id === id),
    "Bot",
  );

export const endpoints = [
  configurationAction("list_bots", {
    // Without `all`, only the bots of third-party applications are listed.
    body: z.object({ all: z.boolean().optional() }),
    response: wire<BotAgent[]>(),
    // Bots owned by one of OWN_CLIENT_IDS stay out unless all is true; false counts the same as
    // leaving it out.
    handle: ({ workspace, body }) =>
      workspace.bots.filter(({ owner_client_id }) => body.all || !OWN_CLIENT_IDS.includes(owner_client_id)),
  }),

  configurationAction("get_bot", {
    body: z.object({ id: z.string() }),
    response: wire<BotAgent>(),
    handle: ({ workspace, body }) => findBot(workspace, body.id),
  }),

  batchAction("batch_update_bots", {
    authorize: requireChatAdmin,
    body: memberFields.extend({
      id: z.string(),
      timezone: z.string().optional(),
      default_group_priority: z.enum(GroupAgentPriority).optional(),
    }),
    handle({ workspace, pushes, body }) {
      // Object.assign returns the stored bot itself, so the push below carries the complete record
      // and not just the changes.
      const bot = Object.assign(findBot(workspace, body.id), body);
      // Without groups in the request the memberships stay as they are. An empty list is truthy
      // and still goes through.
      if (body.groups) setTeamsOfMember(workspace, bot.id, body.groups);
      pushes.send("bot_updated", bot);
    },
  }),
];
