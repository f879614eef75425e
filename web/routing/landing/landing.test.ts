/*
 * Checks the choice of the first inbox section as a pure function, and the root URL's loader for
 * the case that its decision fails.
 */
import { expect, test, vi } from "vitest";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { chooseFirstInboxSectionPath } from "./first-inbox-section";
import { loader } from "./landing-decision.route";

mockToken();

// Each row gives the order, the one access that the agent has and the expected path. In the first,
// "tickets" is refused for lack of ticketing access, so "ai-agents" comes next.
test.each([
  ["the first section that it may open", ["tickets", "ai-agents", "chats"], "chats", "/inbox/ai-agents/active"],
  ["the saved views", ["views", "tickets"], "chats", "/inbox/views"],
  ["its tickets without an order", [], "tickets", "/inbox/tickets/all"],
  ["the chats without any access", ["views", "tickets"], "nothing", "/inbox/chats/all"],
] as const)("an agent lands on %s", (_, sectionsOrder, access, path) => {
  // "nothing" matches neither comparison, so both permissions are false.
  const hasActiveAccessToTicketing = access === "tickets";
  const hasQuintaroAccess = access === "chats";
  expect(chooseFirstInboxSectionPath({ hasActiveAccessToTicketing, hasQuintaroAccess, sectionsOrder })).toBe(path);
});

test("a landing that can't be decided leads to the inbox, with the query", async () => {
  mockService({});
  // Keeps the expected warning out of the output and lets the test count it.
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const request = new Request("http://localhost/app/?source=email");
  const response = await loader({ request } as Parameters<typeof loader>[0]);
  expect(response.headers.get("Location")).toBe("/inbox?source=email");
  expect(warn).toHaveBeenCalledOnce();
});
