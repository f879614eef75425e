/*
 * Lists the product's own agents and adds new ones to the workspace. The name in `agent_template`
 * tells the kinds apart, and a second agent with the same name is refused with a 409.
 */
import type { Backend } from "../../backend";
import { getObject, getText } from "../../fields";
import { ServiceError } from "../../service-error";
import { newId } from "../../workspace/ids";
import { answer, readJson, requireAccount, type Service } from "../service";

/** The product's own agents, one of each kind. */
export function defineInternalAgents(service: Service, backend: Backend): void {
  const path = "/nlp-gateway/v3/ai-agents/agents";
  service.post(`${path}/list`, (c) => {
    requireAccount(backend, c);
    return answer(c, backend.workspace.internalAgents);
  });
  service.post(`${path}/add`, async (c) => {
    requireAccount(backend, c);
    const name = getText(getObject(await readJson(c), "agent_template"), "name");
    const { internalAgents } = backend.workspace;
    // Compares names exactly, so a different spelling counts as another kind. The test has to come
    // before the push, because nothing else here keeps the names unique.
    if (internalAgents.some(({ agent_template }) => agent_template.name === name)) {
      throw new ServiceError("conflict", "The agent exists already", { status: 409 });
    }
    const agent = { id: newId(), agent_template: { name } };
    internalAgents.push(agent);
    return answer(c, agent);
  });
}
