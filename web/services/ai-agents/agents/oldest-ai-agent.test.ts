/*
 * Checks the order by age: b and c share a date, so their ids put b first, although c precedes it
 * in the input.
 */
import { expect, test } from "vitest";
import { sortAiAgentsByAge } from "./oldest-ai-agent";

test("sorts by age, then by id, with undated agents last", () => {
  const agents = [
    { id: "a", created_at: "never" },
    { id: "c", created_at: "2025-02-01T00:00:00Z" },
    { id: "b", created_at: "2025-02-01T00:00:00Z" },
    { id: "d", created_at: "2024-01-01T00:00:00Z" },
  ];
  expect(sortAiAgentsByAge(agents).map(({ id }) => id)).toEqual(["d", "b", "c", "a"]);
});
