/*
 * Uploads an agent's image as a form and takes over just the avatar from the returned record,
 * leaving the other cached fields alone. The shared scope queues it with other changes to agents.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { aiAgentQuery } from "./agents.get";
import { aiAgentsClient } from "./agents.instance";
import { AI_AGENT_CHANGES } from "./agents.keys";

export const useUploadAiAgentAvatar = createMutationHook({
  scope: AI_AGENT_CHANGES,
  mutationFn({ id, file }: { id: string; file: File }) {
    const form = new FormData();
    form.append("avatar", file);
    form.append("id", id);
    return unwrap(aiAgentsClient().uploadAvatar(form));
  },
  onSuccess({ avatar }, { id }) {
    aiAgentQuery.update(id, (agent) => ({ ...agent, avatar }));
  },
});
