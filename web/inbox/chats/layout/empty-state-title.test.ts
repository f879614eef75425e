/*
 * Resolves each view type to a title, with the widget assumed present by default. Four are checked
 * word for word, the rest only for not being empty.
 */
import { expect, test } from "vitest";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { getEmptyStateTitle, getEmptyStateVariant } from "./empty-state-title";

test("every view has an empty-state title", () => {
  const titles = Object.values(ChatViewType).map((view) => [view, getEmptyStateTitle(getEmptyStateVariant(view))]);
  expect(Object.fromEntries(titles)).toMatchObject({
    my: "No chats to handle",
    all: "No chats to handle",
    queued: "No queued chats",
    whatsapp: "You're all caught up!",
  });
  expect(titles.every(([, title]) => title)).toBe(true);
});
