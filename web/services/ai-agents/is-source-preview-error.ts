import { SkillsApiError } from "../knowledge/skills-api.error";
import { SourcesApiError } from "../knowledge/structure/source-documents.instance";
import { AiAgentsApiError } from "./ai-agents-api.error";

/** Whether the service couldn't show what a knowledge source contains, as opposed to a fault of the page. */
export const isSourcePreviewError = (error: unknown): boolean =>
  [AiAgentsApiError, SkillsApiError, SourcesApiError].some((ErrorClass) => error instanceof ErrorClass);
