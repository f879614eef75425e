/*
 * Checks which link each kind of answer source gets, once for the agent a1 and once without an
 * agent. A row holds the source and the two expected links, where null means that there is none.
 */
import { expect, test } from "vitest";
import { getAnswerSourceUrl } from "./knowledge-paths";

const url = "https://shop.example/returns";
const ids = { sourceId: "s1", documentId: "d1" };

test.each([
  [{ type: "web", url }, url, url],
  [{ type: "web", url: "javascript:alert(1)" }, null, null],
  [{ type: "webpage", url, ...ids }, "a1/knowledge/websites/s1/d1", url],
  [{ type: "webpage", ...ids }, "a1/knowledge/websites/s1/d1", "copilot/knowledge/websites/s1/d1"],
  [{ type: "file", ...ids }, "a1/knowledge/files/s1/d1", "copilot/knowledge/files/s1/d1"],
  [{ type: "file", sourceId: "s1" }, null, null],
  [{ type: "article", sourceId: "s1" }, "a1/knowledge/articles/s1", "copilot/knowledge/articles/s1"],
  [{ type: "question_answer", sourceId: "s1" }, "a1/knowledge/faq/s1", null],
] as const)("opens %o at %s for an AI agent, and at %s for the Copilot", (source, ofAgent, ofCopilot) => {
  // Cuts an app path down to what follows `ai-agents/`; an outside URL doesn't match and stays
  // whole.
  const getPath = (agentId?: string) =>
    getAnswerSourceUrl(source, agentId)?.replace(/^\/app\/.*ai-agents\//, "") ?? null;
  expect([getPath("a1"), getPath()]).toEqual([ofAgent, ofCopilot]);
});
