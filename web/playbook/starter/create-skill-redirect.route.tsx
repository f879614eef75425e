import { useParams, useSearchParams } from "react-router";
import { buildSkillBuilderPath, PROMPT_PARAM, type SkillBuilderState } from "@/foundation/paths/skill-builder-entry";
import { Redirect } from "@/routing/Redirect";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { findSkillExampleByParam } from "./example-catalogue";

/** For links from outside: opens the skill builder with a named example, or with the link's own prompt. */
export default function CreateSkillRedirect() {
  const [searchParams] = useSearchParams();
  const { agentId } = useParams();
  const prompt = findSkillExampleByParam(searchParams.get("example"))?.prompt ?? searchParams.get(PROMPT_PARAM) ?? "";
  const from = agentId && getAiAgentSkillsPath(agentId);
  const state: SkillBuilderState | undefined = agentId ? { agentId } : undefined;
  return <Redirect to={buildSkillBuilderPath({ prompt, from })} state={state} />;
}
