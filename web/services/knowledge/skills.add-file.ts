import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents.list";
import { skillsClient } from "./skills.instance";
import { skillsQuery } from "./skills.list";

interface NewFileSource {
  file: File;
  /** The internal agents that get it. */
  agentIds: string[];
}

function buildForm({ file, agentIds }: NewFileSource): FormData {
  const form = new FormData();
  form.append("file", file);
  form.append("agent_ids", JSON.stringify(agentIds));
  form.append("manual_skill_assignment", "true");
  return form;
}

/** Lets agents learn a file. */
export const useAddFileSource = createMutationHook({
  mutationFn: ({ data }: { data: NewFileSource }) => unwrap(skillsClient().addFile(buildForm(data))),
  onSuccess: () => Promise.all([skillsQuery.invalidate(), internalAgentsQuery.invalidate()]),
});
