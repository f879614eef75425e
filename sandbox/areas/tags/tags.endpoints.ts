/*
 * Serves the tag actions of the configuration API: listing, creating, changing and deleting the
 * workspace's chat tags. Listing has no admin check, while the three changing actions do. Requests
 * identify a tag by its name, and chat threads store that name too, which is why deleting a tag
 * also walks through the stored chats.
 */
import { z } from "zod";
import type { ChatTag } from "@/services/configuration/tags.types";
import { wire } from "../../core/endpoint";
import { integers, nonBlank } from "../../core/schemas";
import { found, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";
import { getThreads } from "../chats/stored-chat";

const findTag = ({ tags }: Workspace, name: string): ChatTag =>
  found(
    tags.find((tag) => tag.name === name),
    "Tag",
  );

export const endpoints = [
  configurationAction("list_tags", {
    body: z.object({ filters: z.object({ group_ids: integers.optional() }).optional() }),
    response: wire<ChatTag[]>(),
    handle({ workspace, body }) {
      // A missing filter returns the whole list, but an empty group_ids is truthy and leaves just
      // the tags of the general team.
      const teamIds = body.filters?.group_ids;
      // Tags of the general team are available in every team.
      return workspace.tags.filter(
        ({ group_ids }) => !teamIds || group_ids.some((id) => id === 0 || teamIds.includes(id)),
      );
    },
  }),

  configurationAction("create_tag", {
    authorize: requireChatAdmin,
    body: z.object({ name: nonBlank.trim(), group_ids: integers }),
    handle({ workspace: { tags }, agent, body }) {
      // findTag matches the exact spelling, but a new name may not differ from an existing one by
      // case alone: with "refund" stored, "Refund" is refused.
      if (tags.some(({ name }) => name.toLowerCase() === body.name.toLowerCase())) {
        throw new ServiceError("already_exists", "The tag exists already", { status: 422 });
      }
      tags.push({ ...body, author_id: agent.id, created_at: new Date().toISOString() });
    },
  }),

  configurationAction("update_tag", {
    authorize: requireChatAdmin,
    body: z.object({ name: z.string(), group_ids: integers }),
    handle({ workspace, body }) {
      findTag(workspace, body.name).group_ids = body.group_ids;
    },
  }),

  configurationAction("delete_tag", {
    authorize: requireChatAdmin,
    body: z.object({ name: z.string() }),
    handle({ workspace, body }) {
      const tag = findTag(workspace, body.name);
      workspace.tags = workspace.tags.filter((other) => other !== tag);
      // Threads keep tags by name, so the deleted name has to be taken out of older threads as
      // well as current ones.
      for (const thread of [...workspace.chats.values()].flatMap(getThreads)) {
        thread.tags = thread.tags.filter((name) => name !== tag.name);
      }
    },
  }),
];
