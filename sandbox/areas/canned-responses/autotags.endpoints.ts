/*
 * Serves the tag configurations of canned responses out of `workspace.autotags`, a map keyed by
 * the response's id as a string. Single entries are read, replaced and removed by `canned_id`,
 * while two bulk handlers compare the map with `cannedResponses`: one fills gaps, the other drops
 * leftovers. Deleting a canned response doesn't touch this map, so its entry stays until it is
 * deleted here or swept up by the cleanup.
 */
import { z } from "zod";
import type { AutotagConfig } from "@/services/ai-agents/autotags/autotags.instance";
import { wire } from "../../core/endpoint";
import { strings } from "../../core/schemas";
import { found } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";
import { Team } from "../team/sample";

const PATH = "/nlp-gateway/v3/autotags";

const byResponse = z.object({ canned_id: z.string() });
const inTeam = z.object({ group_id: z.string().optional() });

export const endpoints = [
  ruxoApi.post(`${PATH}/list-configs`, {
    response: wire<Record<string, AutotagConfig>>(),
    handle: ({ workspace }) => Object.fromEntries(workspace.autotags),
  }),

  ruxoApi.post(`${PATH}/get-config`, {
    body: byResponse,
    response: wire<AutotagConfig>(),
    handle: ({ workspace, body }) => found(workspace.autotags.get(body.canned_id), "Configuration"),
  }),

  ruxoApi.post([`${PATH}/add-config`, `${PATH}/set-config`], {
    body: inTeam.extend({ canned_id: z.string(), tags: strings }),
    response: wire<AutotagConfig>(),
    handle({ workspace, body }) {
      // Replaces the entry as a whole, for adding and setting alike: a body without `group_id`
      // drops the team that was stored before.
      workspace.autotags.set(body.canned_id, body);
      return body;
    },
  }),

  ruxoApi.post(`${PATH}/delete-config`, {
    body: byResponse,
    response: wire<{ deleted: boolean }>(),
    handle: ({ workspace, body }) => ({ deleted: workspace.autotags.delete(body.canned_id) }),
  }),

  // Gives each response without a configuration the tags that occur in its text or shortcuts.
  ruxoApi.post(`${PATH}/create-initial-config`, {
    body: inTeam,
    response: wire<Record<string, AutotagConfig>>(),
    handle({ workspace: { autotags, cannedResponses, tags }, body }) {
      for (const response of cannedResponses) {
        // Responses carry numeric ids, but the map's keys and the body's `group_id` are strings;
        // unconverted, neither comparison below would ever match.
        const [canned_id, group_id] = [String(response.id), String(response.group_id)];
        if (autotags.has(canned_id) || (body.group_id && body.group_id !== group_id)) continue;
        const words = `${response.text} ${response.tags.join(" ")}`.toLowerCase();
        // Matches parts of words too, regardless of case: a tag "Return" is proposed for a text
        // with "returned", and keeps its own spelling.
        const proposed = tags.map(({ name }) => name).filter((name) => words.includes(name.toLowerCase()));
        if (proposed.length) autotags.set(canned_id, { canned_id, tags: proposed, group_id });
      }
      return Object.fromEntries(autotags);
    },
  }),

  ruxoApi.post(`${PATH}/cleanup-configs`, {
    response: wire<{ deleted: string[] }>(),
    handle({ workspace: { autotags, cannedResponses } }) {
      const known = new Set(cannedResponses.map(({ id }) => String(id)));
      const stale = [...autotags.keys()].filter((id) => !known.has(id));
      for (const id of stale) autotags.delete(id);
      return { deleted: stale };
    },
  }),

  ruxoApi.post(`${PATH}/delete-tag`, {
    body: inTeam.extend({ tag_name: z.string() }),
    handle({ workspace, body: { tag_name, group_id } }) {
      // A tag of the general team is available to the responses of every team.
      const isEverywhere = !group_id || group_id === String(Team.General);
      for (const config of workspace.autotags.values()) {
        // A configuration that loses its last tag stays with an empty list, so the initial
        // configuration skips it later on.
        if (isEverywhere || config.group_id === group_id) config.tags = config.tags.filter((tag) => tag !== tag_name);
      }
    },
  }),
];
