/*
 * Serves the requests that add, list, relearn, cancel, rename, remove and assign the sources
 * agents learn from. Both ways of adding end in one helper, which stores the source, links it to
 * its agents and starts the timed learning; the reply goes out before any document is learned, and
 * a later list request shows the progress. Handlers work on the live objects in the workspace, so
 * the learning timers and the requests see each other's changes. Requests that change something
 * ask for an AI agents manager; listing doesn't.
 */
import { z } from "zod";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import { KnowledgeErrorCode } from "@/services/knowledge/knowledge-error-codes";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { httpUrl, nonBlank, parse, parseJson, strings } from "../../core/schemas";
import { notFound, ServiceError } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";
import type { StoredLearnedSource } from "./knowledge.state";
import { cancelLearning, startLearning } from "./learn-source";
import { getFileType, readFileText } from "./read-file";
import { readWebsite } from "./read-website";
import { findLearnedSource, forgetSource, requireAiAgentsManager, setAgentsOfSource, toLearnedSource } from "./sources";

const PATH = "/nlp-gateway/v3/ai-agents/skills";

const byId = z.object({ id: z.string() });
const withAgents = byId.extend({ agent_ids: strings });

type NewSource = Pick<StoredLearnedSource, "name" | "source_type" | "created_by"> & Partial<StoredLearnedSource>;

/** Adds a source for the agents and starts learning it. */
function addSource(backend: Backend, agentIds: string[], fields: NewSource): LearnedSource {
  const { workspace } = backend;
  const agents = [...workspace.aiAgents, ...workspace.internalAgents];
  // Checked before anything is stored: one unknown id refuses the whole request and leaves neither
  // a source nor a link behind.
  if (agentIds.some((agentId) => !agents.some(({ id }) => id === agentId))) throw notFound("AI agent");
  const now = new Date().toISOString();
  // The spread comes last, so fields given by the caller win over these defaults. IDLE lasts only
  // until startLearning sets PENDING below, before the reply is built.
  const source: StoredLearnedSource = {
    id: newId(),
    status: "IDLE",
    created_at: now,
    updated_at: now,
    learned_at: null,
    documents: [],
    removedDocumentIds: [],
    ...fields,
  };
  workspace.learnedSources.push(source);
  setAgentsOfSource(agents, source.id, agentIds);
  startLearning(backend, source);
  return toLearnedSource(workspace, source);
}

export const endpoints = [
  ruxoApi.post(`${PATH}/list`, {
    body: z.object({ ids: strings.optional() }),
    response: wire<LearnedSource[]>(),
    // Without ids the whole list is returned, but an empty array is truthy and so returns nothing.
    handle: ({ workspace, body: { ids } }) =>
      workspace.learnedSources
        .filter(({ id }) => !ids || ids.includes(id))
        .map((source) => toLearnedSource(workspace, source)),
  }),

  ruxoApi.post(`${PATH}/add-url`, {
    authorize: requireAiAgentsManager,
    body: z.object({
      url: httpUrl,
      name: z.string().optional(),
      max_depth: z.int(),
      agent_ids: strings,
      ignore_robots_txt: z.boolean().optional(),
    }),
    response: wire<LearnedSource>(),
    handle({ backend, workspace, account, body }) {
      const { href, host } = new URL(body.url);
      if (workspace.learnedSources.some(({ url }) => url && new URL(url).href === href)) {
        throw new ServiceError("conflict", "This website is already added", { status: 409 });
      }
      // Such a host plays a website that keeps crawlers out.
      if (host.startsWith("blocked.")) {
        const data = { reason_code: KnowledgeErrorCode.BlockedCloudflare };
        throw new ServiceError("blocked", "The website blocks crawlers", { status: 422, data });
      }
      const website = { url: href, depth: body.max_depth, ignoresRobots: body.ignore_robots_txt };
      // Reads the website once just for the title of its first page, so the empty id does no harm:
      // the documents made here are dropped, and learning reads them again under the real id. A
      // website without readable pages is named after its host, unless the request names it.
      const [firstPage] = readWebsite({ id: "", ...website }, workspace);
      return addSource(backend, body.agent_ids, {
        ...website,
        name: body.name ?? firstPage?.name ?? host,
        source_type: "URL",
        created_by: account.account_id,
      });
    },
  }),

  ruxoApi.post(`${PATH}/add-file`, {
    authorize: requireAiAgentsManager,
    acceptsForm: true,
    body: z.object({ file: z.file(), agent_ids: z.string() }),
    response: wire<LearnedSource>(),
    // A form carries text, so the agents' ids come as a JSON string. The arguments are evaluated
    // before addSource runs: a file that can't be read rejects the request while the workspace is
    // still unchanged.
    handle: async ({ backend, account, body: { file, agent_ids } }) =>
      addSource(backend, parse(strings, parseJson(agent_ids)), {
        name: file.name,
        source_type: "FILE",
        created_by: account.account_id,
        file_type: getFileType(file.name),
        text: await readFileText(file),
      }),
  }),

  ruxoApi.post(`${PATH}/learn`, {
    authorize: requireAiAgentsManager,
    body: byId,
    // Works during a running attempt too: the new attempt replaces the old one, whose next timer
    // then stops. Documents learned earlier stay until the new attempt completes.
    handle: ({ backend, workspace, body }) => startLearning(backend, findLearnedSource(workspace, body.id)),
  }),

  ruxoApi.post(`${PATH}/cancel-learning`, {
    authorize: requireAiAgentsManager,
    body: byId,
    handle({ workspace, body }) {
      // A failed source counts as cancellable as well: it returns to COMPLETED if it was ever
      // learned. The conflict is for sources that are neither being learned nor failed.
      if (cancelLearning(findLearnedSource(workspace, body.id))) return;
      const data = { reason_code: KnowledgeErrorCode.SkillNotLearning };
      throw new ServiceError("not_learning", "The source isn't being learned", { status: 409, data });
    },
  }),

  ruxoApi.post(`${PATH}/update`, {
    authorize: requireAiAgentsManager,
    body: byId.extend({ name: nonBlank }),
    handle({ workspace, body: { id, name } }) {
      findLearnedSource(workspace, id).name = name;
    },
  }),

  ruxoApi.post(`${PATH}/remove`, {
    authorize: requireAiAgentsManager,
    body: byId,
    handle({ workspace, body: { id } }) {
      const source = findLearnedSource(workspace, id);
      // Drops the running attempt, so that its timer doesn't go on changing a removed source. The
      // result is ignored, because a source that isn't being learned may be removed too.
      cancelLearning(source);
      workspace.learnedSources = workspace.learnedSources.filter((other) => other !== source);
      forgetSource(workspace, id);
    },
  }),

  ruxoApi.post(`${PATH}/assign-to-agents`, {
    authorize: requireAiAgentsManager,
    body: withAgents,
    handle({ workspace, body: { id, agent_ids } }) {
      // Called just for its error when the source is unknown; the result isn't needed.
      findLearnedSource(workspace, id);
      // Ids that match no internal agent are dropped here without an error, unlike in addSource.
      const agents = workspace.internalAgents.filter((agent) => agent_ids.includes(agent.id));
      setAgentsOfSource(agents, id, agent_ids);
    },
  }),

  ruxoApi.post(`${PATH}/unassign-from-agents`, {
    authorize: requireAiAgentsManager,
    body: withAgents,
    handle({ workspace, body: { id, agent_ids } }) {
      findLearnedSource(workspace, id);
      // The named agents are passed with an empty list of those to have the source, which is the
      // reverse of assigning.
      setAgentsOfSource(
        workspace.internalAgents.filter((agent) => agent_ids.includes(agent.id)),
        id,
        [],
      );
    },
  }),
];
