/*
 * Runs the test chat in a browser against the sandbox and checks what the tester sees, which
 * requests go out and which callbacks fire. The cases cover a chat that survives its screen, a
 * failed question, one abandoned midway and a reply that is cut off. The last one checks the card
 * conversion alone.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { cacheAiAgent } from "@/services/ai-agents/agents/agents.patch";
import type { AiAgentChatEvent } from "@/services/ai-agents/ai-agents.types";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { AiAgentChatWidgetProvider } from "./AiAgentChatWidgetProvider";
import { ChatPreview, ChatPreviewProvider } from "./ChatPreview";
import { toWidgetRichMessage } from "./rich-messages";

/**
 * Returns `open` instead of a rendered screen, so that a test can leave the preview and come back
 * to the same agent.
 */
async function openPreview() {
  await openWorkspace();
  const [agentId = ""] = await aiAgentsQuery.ensure();
  const preview = (
    <ChatPreviewProvider>
      <ChatPreview />
    </ChatPreviewProvider>
  );
  const options = { path: "/ai-agents/:agentId", at: `/ai-agents/${agentId}` };
  return { agentId, open: () => renderScreen(preview, options) };
}

/**
 * The tests rely on the payloads being in the order in which they were sent.
 */
const getChats = async () => (await sandbox.getPayloads("agents/chat")) as { chat_id: string; message: string }[];

test("the agent greets and replies; the chat outlives its screen, and a new voice starts it over", async () => {
  const { agentId, open } = await openPreview();
  const screen = await open();
  const greeting = /I'm Fern, the AI agent/;
  await expect.element(screen.getByText(greeting)).toBeVisible();
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  const reply = screen.getByText("No, plants rest from October to March.");
  await expect.element(reply).toBeVisible();
  await screen.unmount();

  const again = await open();
  await expect.element(again.getByText("No, plants rest from October to March.")).toBeVisible();
  // The empty message is the request for the greeting. A third entry would mean that reopening had
  // greeted again instead of replaying the stored history.
  expect((await getChats()).map(({ message }) => message)).toEqual(["", "May I fertilise in winter?"]);

  // The name has no part in the comparison that resets the chat; the tone in the next line has.
  cacheAiAgent(await unwrap(aiAgentsClient().patch({ id: agentId, name: "Moss" })));
  cacheAiAgent(await unwrap(aiAgentsClient().patch({ id: agentId, tone_of_voice: "direct" })));
  await expect.element(again.getByText("No, plants rest from October to March.")).not.toBeInTheDocument();
  await expect.element(again.getByText(greeting)).toBeVisible();
  // The greeting, the question and the greeting after the reset, in this order. The third must
  // belong to a new chat, or the agent would answer with the old one in mind.
  const [first, , last] = await getChats();
  expect(last?.chat_id).not.toBe(first?.chat_id);
});

test("a question that fails can be asked again", async () => {
  const { open } = await openPreview();
  const screen = await open();
  await expect.element(screen.getByText(/I'm Fern/)).toBeVisible();
  // Set after the greeting has arrived, so that the single fault hits the question and the second
  // attempt gets through.
  await sandbox.setFaults({ fail: [{ match: "agents/chat", status: 500, times: 1 }] });
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  await expect.element(screen.getByText("The AI Agent couldn't reply. Try again.")).toBeVisible();
  // The button is disabled while a question is open, so this shows that a failure closes it as
  // well.
  await expect.element(screen.getByRole("button", { name: "Reset chat" })).toBeEnabled();
  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  await expect.element(screen.getByText("No, plants rest from October to March.")).toBeVisible();
});

test("a question whose answer nobody waited for can be asked again", async () => {
  const { open } = await openPreview();
  const screen = await open();
  await expect.element(screen.getByText(/I'm Fern/)).toBeVisible();
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  // Leaves without waiting for the reply. The question is stored by then and no answer follows it,
  // which is how the reopened chat knows that it was abandoned.
  await screen.unmount();
  const again = await open();
  await expect.element(again.getByText("The AI Agent couldn't reply. Try again.")).toBeVisible();
  await again.getByRole("textbox").click();
  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  await expect.element(again.getByText("No, plants rest from October to March.")).toBeVisible();
});

// Mounts the provider directly, because `ChatPreviewProvider` takes no callbacks.
test("a reply that is cut off doesn't run into the next, and no greeting counts as an answer", async () => {
  const { agentId } = await openPreview();
  const [onAgentResponse, onMessageSend] = [vi.fn(), vi.fn()];
  const callbacks = { onAgentResponse, onMessageSend };
  const screen = await renderScreen(
    <AiAgentChatWidgetProvider agentId={agentId} appSection="test" {...callbacks}>
      <ChatPreview />
    </AiAgentChatWidgetProvider>,
    { path: "/ai-agents/:agentId", at: `/ai-agents/${agentId}` },
  );
  await expect.element(screen.getByText(/I'm Fern/)).toBeVisible();
  await screen.getByRole("textbox").click();

  const send = (event: AiAgentChatEvent) => `data: ${JSON.stringify(event)}\n\n`;
  // The stream ends after one chunk, without `response_completed` and without an error, so only
  // the leftover draft tells that the reply is unfinished.
  const cut =
    send({ action: "response_started", response_id: "r1" }) +
    send({ action: "response_chunk", response_id: "r1", text: "No, plants" });
  const headers = { "Content-Type": "text/event-stream" };
  const { fetch } = window;
  const spy = vi.spyOn(window, "fetch").mockImplementation(async (url, init) => {
    // The page has other requests too.
    if (!String(init?.body).includes("fertilise")) return fetch(url, init);
    // Restored at the first match, so that the repeated question gets a real reply from the
    // sandbox.
    spy.mockRestore();
    return new Response(cut, { headers });
  });
  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  await expect.element(screen.getByText("The AI Agent couldn't reply. Try again.")).toBeVisible();
  // The fragment is kept as a message but isn't reported as a response.
  expect(onAgentResponse).not.toHaveBeenCalled();

  await userEvent.keyboard("May I fertilise in winter?{Enter}");
  await expect.element(screen.getByText("No, plants rest from October to March.")).toBeVisible();
  // An exact match: the fragment is still a message of its own beside the full reply.
  await expect.element(screen.getByText("No, plants", { exact: true })).toBeVisible();
  expect(onMessageSend).toHaveBeenCalledTimes(2);
  // Three replies were begun: the greeting, the cut one and the full one. Just the last counts.
  expect(onAgentResponse).toHaveBeenCalledOnce();
});

test("cards that the widget can't show are dropped", () => {
  const image = { url: "https://shop.example/fern.png", alternative_text: "A fern" };
  const button = { type: "add_to_cart", text: "Add" } as const;
  // One element lacks an image, the other a title, so no message is left at all.
  expect(toWidgetRichMessage([{ title: "Fern" }, { image }])).toBeUndefined();
  // The button comes without postback id, users or role, and gets the defaults.
  expect(toWidgetRichMessage([{ title: "Fern" }, { title: "Moss", image, buttons: [button] }])).toMatchObject({
    elements: [
      {
        title: "Moss",
        image: { alternativeText: "A fern" },
        buttons: [{ postbackId: "", userIds: [], role: "default" }],
      },
    ],
  });
});
