/*
 * Uploads a file for agents to learn, then invalidates the sources and the internal agents, since
 * both can change with it. The upload goes through `createListedOnce`, which is told how to create
 * the source, how to recognize it in the list and what to do with one by its id.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { internalAgentsQuery } from "../ai-agents/internal-agents/internal-agents.list";
import { KnowledgeSourceType } from "./knowledge.types";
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
  // A form field holds text, so the ids travel as JSON: two agents become `["x","y"]` and none
  // `[]`.
  form.append("agent_ids", JSON.stringify(agentIds));
  form.append("manual_skill_assignment", "true");
  return form;
}

const addFile = createListedOnce(skillsQuery, {
  create: (source: NewFileSource) => unwrap(skillsClient().addFile(buildForm(source))),
  // The type and the name decide whether a source is the requested one; the content isn't
  // compared.
  isRequested: (made, { file }) => made.source_type === KnowledgeSourceType.File && made.name === file.name,
  // This step removes the source with the given id, although it goes by the name `update`.
  update: ({ id }) => unwrapDeletion(skillsClient().remove({ id })),
});

/** Lets agents learn a file. */
export const useAddFileSource = createMutationHook({
  mutationFn: ({ data }: { data: NewFileSource }, attempt) => addFile(data, attempt),
  onSuccess: () => Promise.all([skillsQuery.invalidate(), internalAgentsQuery.invalidate()]),
});
