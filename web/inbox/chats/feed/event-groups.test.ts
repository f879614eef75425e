/*
 * Tests which chat events the feed keeps and how it cuts them into groups. The builders use an
 * event's id as its text too, so expected results can be short lists of ids.
 */
import { describe, expect, test } from "vitest";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { getFeedEvents, groupItems } from "./event-groups";

const at = (minute: number) => new Date(Date.UTC(2026, 0, 5, 10, minute)).toISOString();

function message(id: string, author_id: string, minute: number, visibility: "all" | "agents" = "all"): ChatEvent {
  return { id, type: "message", text: id, author_id, visibility, created_at: at(minute) };
}

function line(id: string, system_message_type: string, text = id): ChatEvent {
  return { id, type: "system_message", text, system_message_type, visibility: "all", created_at: at(0) };
}

const ids = (events: readonly { id: string }[]) => events.map((event) => event.id);

describe("grouping", () => {
  test("a group keeps its id when older messages join it", () => {
    // The inner call groups "c" alone, under that id. In the outer call the group starts as "b"
    // and takes the id "c" back, because the previous groups knew it.
    const items = getFeedEvents([message("a", "mia", 0), message("b", "customer", 1), message("c", "customer", 2)]);
    expect(ids(groupItems(items, groupItems(items.slice(2))))).toEqual(["a", "c"]);
  });

  test("keeps together what one author writes without a long pause", () => {
    // "b" comes four minutes after "a" and joins it, while "c" comes six minutes after "b", past
    // the limit of five. "e" follows "c" by one minute, but "d" stands between them.
    const events = [
      message("a", "mia@shop.test", 0),
      message("b", "mia@shop.test", 4),
      message("c", "mia@shop.test", 10),
      message("d", "customer", 10),
      message("e", "mia@shop.test", 11),
    ];
    expect(groupItems(getFeedEvents(events)).map((group) => ids(group.items))).toEqual([
      ["a", "b"],
      ["c"],
      ["d"],
      ["e"],
    ]);
  });

  test("separates notes from messages, and system messages from everything", () => {
    const events = [
      message("a", "mia@shop.test", 0),
      message("note", "mia@shop.test", 0, "agents"),
      line("line 1", "agent_added"),
      line("line 2", "agent_added"),
      message("b", "mia@shop.test", 1),
    ];
    expect(groupItems(getFeedEvents(events)).map((group) => ids(group.items))).toEqual([
      ["a"],
      ["note"],
      ["line 1"],
      ["line 2"],
      ["b"],
    ]);
  });
});

test("omits events that render nothing, and in a sample chat every system message but transfers", () => {
  // The first line's text is a single space, which counts as blank. The customer's message passes
  // the sample filter, which holds back system messages alone.
  const events = [
    line("empty", "agent_added", " "),
    line("added", "agent_added"),
    line("transferred", "chat_transferred"),
    message("a", "customer", 0),
  ];
  expect(ids(getFeedEvents(events))).toEqual(["added", "transferred", "a"]);
  expect(ids(getFeedEvents(events, { isSample: true }))).toEqual(["transferred", "a"]);
});
