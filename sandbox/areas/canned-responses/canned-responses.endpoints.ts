/*
 * Lists, reads, creates, changes and deletes canned responses, and pushes each change to the
 * teammates' applications. Handlers that take an id go through `findResponse`, so another agent's
 * private response is treated just like an id that doesn't exist. An update changes the stored
 * object in place, whereas a deletion puts a new array into the workspace.
 */
import { z } from "zod";
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { wire } from "../../core/endpoint";
import type { Audience } from "../../core/pushes";
import { integers, strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction } from "../../services/quintaro";

const byId = z.object({ id: z.int() });
/**
 * All optional, so that an update can send just what changes; creating makes `text` required
 * again. The author and the dates aren't fields here, so the parsed body never carries them.
 */
const responseFields = z
  .object({ text: z.string(), tags: strings, group_id: z.int(), is_private: z.boolean() })
  .partial();

const isVisibleTo = ({ is_private, author_id }: ChatCannedResponseRecord, agent: ConfigurationAgent) =>
  !is_private || author_id === agent.id;

function findResponse({ cannedResponses }: Workspace, agent: ConfigurationAgent, id: number): ChatCannedResponseRecord {
  const response = cannedResponses.find((candidate) => candidate.id === id && isVisibleTo(candidate, agent));
  return found(response, "Canned response");
}

/**
 * Decided by the response's state at the moment of the call, so call it after a change has been
 * applied.
 */
const getAudience = ({ is_private, author_id }: ChatCannedResponseRecord): Audience =>
  is_private ? { agentIds: [author_id] } : {};

export const endpoints = [
  configurationAction("list_canned_responses", {
    body: z.object({
      visibility: z.enum(["all", "private", "shared"]).default("all"),
      filters: z.object({ group_ids: integers.optional() }).optional(),
    }),
    response: wire<ChatCannedResponseRecord[]>(),
    // Team 0 passes every team filter: `group_ids: [2]` keeps the responses of teams 0 and 2, and
    // an empty list keeps those of team 0 alone. Without a filter, visibility alone decides.
    handle: ({ workspace, agent, body: { visibility, filters } }) =>
      workspace.cannedResponses.filter(
        (response) =>
          isVisibleTo(response, agent) &&
          (visibility === "all" || response.is_private === (visibility === "private")) &&
          (!filters?.group_ids || response.group_id === 0 || filters.group_ids.includes(response.group_id)),
      ),
  }),

  configurationAction("get_canned_response", {
    body: byId,
    response: wire<ChatCannedResponseRecord>(),
    handle: ({ workspace, agent, body }) => findResponse(workspace, agent, body.id),
  }),

  configurationAction("create_canned_response", {
    body: responseFields.required({ text: true }),
    response: wire<ChatCannedResponseRecord>(),
    handle({ workspace, pushes, agent, body }) {
      const now = new Date().toISOString();
      // The order matters: the body overrides the defaults above it, but not the id, author and
      // dates below it. The counter is raised first, so after a last id of 10 the new response
      // gets 11, even if number 10 has been deleted.
      const response: ChatCannedResponseRecord = {
        tags: [],
        group_id: 0,
        is_private: false,
        ...body,
        id: ++workspace.lastCannedResponseId,
        author_id: agent.id,
        created_at: now,
        modified_at: now,
      };
      workspace.cannedResponses.push(response);
      pushes.send("canned_response_created", response, getAudience(response));
      return response;
    },
  }),

  configurationAction("update_canned_response", {
    body: responseFields.extend(byId.shape),
    response: wire<ChatCannedResponseRecord>(),
    handle({ workspace, pushes, agent, body }) {
      const response = findResponse(workspace, agent, body.id);
      // The body's `id` is the one the response was found by, so assigning it changes nothing.
      // Fields that the request left out keep their values.
      Object.assign(response, body, { modified_at: new Date().toISOString() });
      // The audience follows the new privacy: a response that was just shared reaches everybody,
      // one that was just made private only its author.
      pushes.send("canned_response_updated", response, getAudience(response));
      // A shared response that turns private disappears for everybody but its author.
      if (response.is_private)
        pushes.send("canned_response_deleted", { id: response.id }, { exceptId: response.author_id });
      return response;
    },
  }),

  configurationAction("delete_canned_response", {
    body: byId,
    handle({ workspace, pushes, agent, body }) {
      const response = findResponse(workspace, agent, body.id);
      workspace.cannedResponses = workspace.cannedResponses.filter((other) => other !== response);
      pushes.send("canned_response_deleted", { id: response.id });
    },
  }),
];
