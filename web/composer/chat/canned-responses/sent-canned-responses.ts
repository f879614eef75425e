/*
 * Follows up on a sent message that was written with canned responses. One function tags the
 * thread with the auto-tags of responses still recognisable in the text and announces them in a
 * system message; the other reports the responses that went out word for word. Both rebuild the
 * inserted text from the query cache, with variables and emoji converted, before comparing it with
 * what was sent.
 */
import { uniqBy } from "es-toolkit";
import { logError } from "@/foundation/observability/log-error";
import { SystemMessageType } from "@/services/agent-chat/chat.types";
import { sendSystemMessageEvent } from "@/services/agent-chat/sending/chat-events.send";
import { readThread } from "@/services/agent-chat/threads/threads";
import { tagThread } from "@/services/agent-chat/threads/threads.tag";
import { autotagConfigQuery, autotagsQuery } from "@/services/ai-agents/autotags/autotags.list";
import { isSampleChatId, trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import { cannedResponseQuery } from "@/services/configuration/canned-responses/canned-responses.get";
import type { UsedCannedResponse } from "@/stores/inbox-chats/inbox-chats.types";
import { trackCannedResponseSent } from "../../canned-responses/track-canned-response-sent";
import { convertEmoji } from "../emoji/convert-emoji";
import { getTagsToApply, matchCannedResponse } from "./autotag-match";
import { resolveCannedVariables } from "./canned-variables";

export interface SentText {
  chatId: string;
  threadId: string;
  text: string;
  /**
   * The same response may occur twice. For tagging it counts once, for tracking each use counts.
   */
  used: readonly UsedCannedResponse[];
}

/** A response's text as the editor showed it when it was inserted. */
const getInsertedText = (chatId: string, text: string) => convertEmoji(resolveCannedVariables(chatId, text)).text;

/** Tags the thread with the auto-tags of the responses in the sent text, and says so in the thread. */
export async function applyCannedResponseAutotags({ chatId, threadId, text, used }: SentText): Promise<void> {
  // After a failed refresh the auto-tags that were read before still apply.
  const configuredIds = await autotagsQuery.ensure().catch((error) => autotagsQuery.read() ?? Promise.reject(error));
  // The ids are numbers in the store and strings in the auto-tag list, hence the conversion.
  const configured = uniqBy(used, ({ id }) => id).filter(({ id }) => configuredIds.includes(String(id)));
  // After a reload the draft's responses are remembered, but no longer cached.
  await Promise.all(configured.map(({ id }) => cannedResponseQuery.prefetch(id)));
  // The template has to be filled in first: the sent text holds the customer's name, not
  // %customer-name%, and the word pairs around it would be lost.
  const entries = configured.map(({ id }) =>
    matchCannedResponse(id, getInsertedText(chatId, cannedResponseQuery.read(id)?.text ?? ""), text),
  );
  const present = readThread(chatId, threadId)?.tags ?? [];
  const tags = getTagsToApply(entries, (id) => autotagConfigQuery.read(String(id))?.tags ?? []);

  // A failure is logged and gives an empty list, so one refused tag neither stops the others nor
  // gets announced.
  async function addTag(tag: string): Promise<string[]> {
    try {
      await tagThread(chatId, threadId, tag);
      return [tag];
    } catch (error) {
      logError(`Failed to auto-tag thread ${threadId} with tag: ${tag}`, error);
      return [];
    }
  }
  // With tags a, b and c, where a is already on the thread and b fails, only c is left to
  // announce. If nothing was added, no message is sent.
  const added = (await Promise.all(tags.filter((tag) => !present.includes(tag)).map(addTag))).flat();
  if (added.length === 0) return;
  await sendSystemMessageEvent({
    chatId,
    text: "Tagged as %tags% based on your response",
    systemMessageType: SystemMessageType.AutomationBotTextMessage,
    text_vars: { tags: added.map((tag) => `"${tag}"`).join(", ") },
  });
}

/** Reports the responses that went out without changes. */
export function trackModifications({ chatId, text, used }: SentText): void {
  // Text around the response is fine, but any edit inside it ends the match. A response that isn't
  // cached is skipped, as there is nothing to compare with.
  for (const { id, type, placement } of used) {
    const response = cannedResponseQuery.read(id);
    if (!response || !text.includes(getInsertedText(chatId, response.text).trim())) continue;
    trackCannedResponseSent({ canned_response_type: type, is_private_canned: response.is_private, placement });
    trackSampleChatStep(isSampleChatId(chatId), "canned_response_sent");
  }
}
