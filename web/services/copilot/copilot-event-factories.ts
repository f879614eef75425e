/*
 * Builds the entries of a Copilot thread and turns the service's sources into the form that the
 * entries hold. Questions get a random id here, while answers keep the id that the caller passes.
 */
import type { CopilotEvent, CopilotSource, CopilotStreamSource } from "./copilot-chat.types";

export const COPILOT_USER_ID = "copilot";

export const createAgentCopilotEvent = (fields: Pick<CopilotEvent, "text" | "authorId">): CopilotEvent => ({
  ...fields,
  eventId: crypto.randomUUID(),
  authorType: "agent",
});

export const createCopilotAnswerEvent = (
  fields: Pick<CopilotEvent, "eventId" | "text" | "properties">,
): CopilotEvent => ({
  ...fields,
  authorId: COPILOT_USER_ID,
  authorType: "copilot",
});

const getUrlLabel = (url: string) => url.replace(/^https?:\/\/(www\.)?|\/$/gi, "");

/** Sources of an unknown type are dropped. */
export function mapCopilotSources(sources: readonly CopilotStreamSource[]): CopilotSource[] {
  return sources.flatMap(({ type, name = "", url = "", ...source }): CopilotSource | [] => {
    const ids = { skillId: source.skill_id, documentId: source.document_id };
    switch (type) {
      case "url":
        // `||` is needed because a missing name has already become an empty string.
        return { type, name: name || getUrlLabel(url), url, ...ids };
      case "file":
        return { type, name, fileName: source.file_name, fileType: source.file_type, ...ids };
      case "article":
        return { type, name, ...ids };
      case "web":
        // A web result is labelled by its URL even if it came with a name.
        return { type: "web_search_annotation", name: getUrlLabel(url), url };
      default:
        // `flatMap` flattens the empty array away, so the source leaves no gap.
        return [];
    }
  });
}
