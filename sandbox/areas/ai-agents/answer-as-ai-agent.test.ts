/*
 * Checks through the app's own service clients that a skill patched onto an agent changes its next
 * test-chat reply. The same question is asked before and after the patch, so the difference can
 * only come from the skill.
 */
import { expect, test } from "vitest";
import { chatWithAiAgent } from "@/services/ai-agents/agents/agents.chat";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import type { AiAgentChatEvent } from "@/services/ai-agents/ai-agents.types";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

putPageOnSandbox();

test("an agent uses a built-in skill once it is on", async () => {
  const [id = ""] = await aiAgentsQuery.ensure();
  const ask = async () => {
    const events: AiAgentChatEvent[] = [];
    const message = "Is there a discount?";
    await chatWithAiAgent({
      data: { agent_id: id, chat_id: "t1", message },
      handlers: { onMessage: (event) => events.push(event) },
    });
    // Replies arrive as a series of events, and the last one is compared as the finished text.
    return events.at(-1);
  };
  // Without this check, a code that was already on would let the test pass.
  expect(await ask()).not.toMatchObject({ text: expect.stringContaining("PLANT5") });
  const settings = { name: "PLANT5", description: "It takes 5% off." };
  await aiAgentsClient().patch({ id, skills: { "discount-code": { slug: "discount-code", enabled: true, settings } } });
  expect(await ask()).toMatchObject({ text: "Here is a discount code for you: PLANT5. It takes 5% off." });
});
