/*
 * Renders the keeper against the sandbox and judges it by the requests recorded there: one
 * creation and a pair of typing signals for a new workspace, no creation for an older account.
 */
import { expect, test } from "vitest";
import { ACTIVE_CHATS_REQUEST, prefetchChatList } from "@/services/agent-chat/chats/chat-lists";
import { onboardingClient } from "@/services/onboarding/onboarding.instance";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { SampleChatKeeper } from "./SampleChatKeeper";

test("a finished set-up brings one example chat, which is remembered and kept from timing out", async () => {
  await openWorkspace({ workspace: "new" });
  await onboardingClient().updateProgress({ setup_completed: true });
  await renderScreen(<SampleChatKeeper />);
  // Waiting for the id first means that the creation has happened by the time the requests are
  // counted.
  await expect.poll(() => getOnboardingProgressData()?.sample_chat?.id).toBeTruthy();
  expect(await sandbox.getPayloads("/sample-chat")).toHaveLength(1);
  const chat_id = getOnboardingProgressData()?.sample_chat?.id;
  // The array has to match in length too, so the poll passes on exactly one start and one stop.
  await expect
    .poll(() => sandbox.getPayloads("send_typing_indicator"))
    .toMatchObject([
      { chat_id, is_typing: true },
      { chat_id, is_typing: false },
    ]);
});

test("older accounts get none", async () => {
  await openWorkspace();
  await onboardingClient().updateProgress({ sample_chat: { id: null, closed_by_agent: false } });
  await renderScreen(<SampleChatKeeper />);
  await prefetchChatList(ACTIVE_CHATS_REQUEST);
  // An absence can't be polled for, so an unwanted creation gets 300 ms after the chat list has
  // loaded to show itself.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(await sandbox.getPayloads("/sample-chat")).toEqual([]);
});
