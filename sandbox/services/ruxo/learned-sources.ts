/*
 * Lists what agents can learn from and adds websites to it. A new source is checked against the
 * existing ones, stored once in `learnedSources` and linked to its agents by id. Learning is
 * played by a timer, which marks the stored source as completed a moment later.
 */
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import type { Backend } from "../../backend";
import { getNumber, getOptionalText, getOptionalTexts, getText, getTexts } from "../../fields";
import { invalid, notFound, ServiceError } from "../../service-error";
import { newId } from "../../workspace/ids";
import { answer, readJson, requireAccount, type Service } from "../service";

/**
 * Milliseconds that a source stays "IN_PROGRESS".
 */
const LEARNING_TIME = 1500;

/**
 * Tests with `canParse` first, since `new URL` throws on a text that is no address. Other schemes,
 * such as `ftp:`, are refused too.
 */
function readAddress(text: string): URL {
  const url = URL.canParse(text) ? new URL(text) : undefined;
  if (!url || !/^https?:$/.test(url.protocol)) throw invalid("`url` must be a web address");
  return url;
}

/** The websites and files that AI agents learn. */
export function defineLearnedSources(service: Service, backend: Backend): void {
  const path = "/nlp-gateway/v3/ai-agents/skills";

  service.post(`${path}/list`, async (c) => {
    requireAccount(backend, c);
    const ids = getOptionalTexts(await readJson(c), "ids");
    return answer(
      c,
      backend.workspace.learnedSources.filter(({ id }) => !ids || ids.includes(id)),
    );
  });

  service.post(`${path}/add-url`, async (c) => {
    const { account_id } = requireAccount(backend, c);
    const body = await readJson(c);
    const { href, host } = readAddress(getText(body, "url"));
    const { learnedSources, aiAgents, internalAgents } = backend.workspace;
    // Compares parsed addresses, so a host in capitals or a missing slash after the host doesn't
    // get a website in twice. Sources without an address are passed over.
    if (learnedSources.some(({ url }) => url && readAddress(url).href === href)) {
      throw new ServiceError("conflict", "This website is already added", { status: 409 });
    }
    const agentIds = getTexts(body, "agent_ids");
    const agents = [...aiAgents, ...internalAgents].filter(({ id }) => agentIds.includes(id));
    // The set counts a repeated id once: for ["a", "a"] one agent is found and one is expected. A
    // missing agent stops the call before anything is stored.
    if (agents.length < new Set(agentIds).size) throw notFound("AI agent");
    const now = new Date().toISOString();
    const source: LearnedSource = {
      id: newId(),
      name: getOptionalText(body, "name") ?? host,
      source_type: "URL",
      status: "IN_PROGRESS",
      created_at: now,
      updated_at: now,
      created_by: account_id,
      learned_at: null,
      url: href,
      depth: getNumber(body, "max_depth"),
    };
    learnedSources.push(source);
    // Builds a new list, as an agent may have no `sources` yet.
    for (const agent of agents) agent.sources = [...(agent.sources ?? []), source.id];
    // Changes the same object that sits in the workspace, so a later `list` shows the new status;
    // no push announces it. `unref` lets the process end without waiting for the timer.
    setTimeout(() => {
      const learnedAt = new Date().toISOString();
      const changes = { status: "COMPLETED", updated_at: learnedAt, learned_at: learnedAt, page_count: 1 } as const;
      Object.assign(source, changes);
    }, LEARNING_TIME).unref();
    return answer(c, source);
  });
}
