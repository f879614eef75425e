/*
 * Checks the path helpers of this folder as plain functions, from input to resulting string or
 * parsed value. Much of it consists of tables whose rows pair an ordinary case with near misses,
 * such as a segment that merely starts like a known one. The remaining tests cover round trips,
 * repeated calls and text at its length limit.
 */
import { expect, it, test } from "vitest";
import { isRestorableTeamPath, toCanonicalAiAgentPath } from "./ai-agent-paths";
import { buildChatArchiveLink } from "./chat-archive-link";
import { carryCreatorReturn, withCreatorReturn } from "./creator-location-state";
import { creatorPath, isCreatorExecutionsPath, replaceCreatorWorkflowId } from "./creator-paths";
import { decodeSidebarFromBase64, encodeSidebarToBase64, type InboxSidebar } from "./inbox-sidebar";
import { buildSkillBuilderPath, cleanPrompt } from "./skill-builder-entry";
import { getSkillOriginAgentId, normalizeSkillOrigin, withSkillOrigin } from "./skill-origin";
import { rewriteTeamManagementPath } from "./team-management-paths";
import { buildTicketLink, getTicketPanePath } from "./ticket-paths";

// The columns are the placement, the path given and the path expected. Queries and fragments must
// survive the move, and "ai-agentsbeta" merely starts like the section's name, so it stays where
// it is.
it.each([
  [true, "/team/ai-agents/42/profile?x=1", "/ai-agents/42/profile?x=1"],
  [true, "/team/?tab=1", "/ai-agents?tab=1"],
  [true, "/team/teammates", "/team/teammates"],
  [true, "/team/ai-agentsbeta", "/team/ai-agentsbeta"],
  [false, "/ai-agents/42#top", "/team/ai-agents/42#top"],
  [false, "/team", "/team"],
])("while the team is in the settings (%s), AI agents at %s are at %s", (inSettings, pathname, path) => {
  expect(toCanonicalAiAgentPath({ pathname, inSettings })).toBe(path);
});

// Teammates live under "/settings" in the first placement, so their "/team" path may be reopened
// only in the second.
it.each([
  [true, "/team/ai-agents/42/skills", true],
  [true, "/team/mirrowes?x", true],
  [true, "/team/teammates", false],
  [false, "/team/teammates", true],
  [false, "/ai-agents///", false],
])("while the team is in the settings (%s), %s may be opened again: %s", (inSettings, pathname, isRestorable) => {
  expect(isRestorableTeamPath({ pathname, inSettings })).toBe(isRestorable);
});

// With the team outside the settings, "/settings/teams#x" loses its first 9 characters and gets
// "/team" in front, which keeps the fragment. "/team/teamsomething" begins with "/team/teams", but
// no slash follows, so it isn't rewritten.
it.each([
  [true, "/team/teammates/42/edit?x=1", "/settings/teammates/42/edit?x=1"],
  [true, "/team/teamsomething", "/team/teamsomething"],
  [false, "/settings/teams#x", "/team/teams#x"],
  [false, "/team/teams", "/team/teams"],
])("while the team is in the settings (%s), its screen at %s is at %s", (inSettings, pathname, path) => {
  expect(rewriteTeamManagementPath(pathname, inSettings)).toBe(path);
});

// The last row relies on the optional "grid" segment in the pattern for tickets.
it.each([
  "/playbook?tab=drafts#top",
  "/team/ai-agents/42/skills",
  "/ai-agents/42/launch-guide",
  "/inbox/tickets/all/7",
  "/inbox/tickets/grid/all/7",
])("returns from the skill builder to %s", (path) => expect(normalizeSkillOrigin(path)).toBe(path));

// Dot segments are resolved before the patterns are tried, so "/playbook/../settings" would be
// judged as "/settings", which none of them accepts. The qualification pattern is anchored at its
// end, so one more segment rules a path out.
it.each([
  "//evil.example/playbook",
  "https://evil.example/playbook",
  "/playbook\\x",
  "/playbook/../settings",
  "inbox/chats",
  "/settings/customers/qualification/extra",
  "/ai-agents/42/knowledge",
  "",
])("returns from the skill builder nowhere for %j", (path) => expect(normalizeSkillOrigin(path)).toBeNull());

test("the skill builder's URL contains its origin, once", () => {
  const path = withSkillOrigin("/playbook/new?template=adhoc", "/playbook");
  // The second call overwrites the "from" that the first one set, while the template parameter
  // stays.
  expect(withSkillOrigin(path, "/inbox/tickets/details/7")).toBe(
    "/playbook/new?template=adhoc&from=%2Finbox%2Ftickets%2Fdetails%2F7",
  );
  // The tab and the line break become spaces and the zero-width space is dropped; then the run of
  // spaces shrinks to one, which the query string writes as "+". The origin isn't an allowed page,
  // so no "from" is added.
  expect(buildSkillBuilderPath({ prompt: " a\t\u200B\n b ", from: "/nowhere" })).toBe("/playbook/generate?prompt=a+b");
  expect(getSkillOriginAgentId("/team/ai-agents/42/overview?x")).toBe("42");
  // The launch guide is an allowed origin, but the pattern that captures the agent's id doesn't
  // include it.
  expect(getSkillOriginAgentId("/ai-agents/42/launch-guide")).toBeNull();
});

test("a prompt is cut to its limit, and never through a character", () => {
  expect(cleanPrompt("a".repeat(6000))).toHaveLength(5000);
  // The emoji takes two UTF-16 units, so the text has 5001. Cutting at 5000 leaves half of the
  // emoji, which is removed too, and 4999 remain.
  expect(cleanPrompt(`${"a".repeat(4999)}🙂`)).toBe("a".repeat(4999));
});

test("a workflow's screens are nested under its path", () => {
  expect(creatorPath("abc", "/executions/", undefined)).toBe("/playbook/abc/executions");
  // In a replacement string "$&" would insert the matched text; the helper passes a function, so
  // the id is taken literally.
  expect(replaceCreatorWorkflowId("/playbook/new/publish", "$&")).toBe("/playbook/$&/publish");
  // The second path has a longer segment than "executions"; in the third, "executions" stands
  // where the workflow's id belongs.
  const paths = ["/playbook/x/executions/r1", "/playbook/x/executions-old", "/playbook/executions"];
  expect(paths.map(isCreatorExecutionsPath)).toEqual([true, false, false]);
  const state = { ...withCreatorReturn({ workflowSeed: "s" }), selection: 1 };
  expect([carryCreatorReturn(state), carryCreatorReturn({ workflowSeed: 0 })]).toEqual([
    { workflowSeed: "s", canReturn: true },
    undefined,
  ]);
});

test("a drawer survives a round trip through the URL", () => {
  // The "ë" fits in one byte and is encoded directly. The curly apostrophe and both halves of the
  // emoji don't, so they travel as JSON escapes that parsing turns back.
  const sidebar: InboxSidebar = { sidebar_content: "order", store: "Zoë’s 🙂" };
  expect(decodeSidebarFromBase64(encodeSidebarToBase64(sidebar))).toEqual(sidebar);
});

// The first row starts at midnight in +02:00, which is still 30 April in UTC, so the day must come
// from the timestamp's own offset. The second shows that exact times win over dates and that a
// campaign of 0 isn't treated as absent.
it.each([
  [
    { from: "2025-05-01T00:00:00.000+02:00", to: "2025-05-01T23:59:59.999+02:00", groups: { values: [3, 5] } },
    "date_from=2025-05-01&date_to=2025-05-01&group[]=3&group[]=5",
  ],
  [
    { dateTimeFrom: "a", dateTimeTo: "b", from: "c", to: "d", campaign: 0 },
    "datetime_from=a&datetime_to=b&campaign_id=0",
  ],
  [{ tags: { exists: false, values: ["a"] } }, "tag[]=Not tagged"],
  [{ tags: { values: ["a", "b"], require_every_value: true } }, "tag[]=a&tag[]=b&op:and[]=tag"],
  [{ tags: { exclude_values: [] } }, "op:exclude[]=tag"],
  [{ tags: { exists: true }, properties: { routing: { unreplied: { values: [true] } } } }, "replied=0"],
])("the archive shows the chats of %j", (filters, query) => {
  const [path, search] = buildChatArchiveLink({ filters }).split("?");
  expect(path).toBe("/inbox/chats/archive/");
  // Plus signs are replaced before decoding, because afterwards an encoded plus would look the
  // same as a space.
  expect(decodeURIComponent(String(search).replaceAll("+", " "))).toBe(query);
});

test("tickets have paths and a URL to share", () => {
  // The slash in the id is encoded, so it can't split the id into two segments.
  expect(getTicketPanePath("all", "A/1", new URLSearchParams({ page: "2" }))).toBe("/inbox/tickets/all/A%2F1?page=2");
  expect(buildTicketLink("A1")).toBe(`${location.origin}/app/inbox/tickets/details/A1`);
});
