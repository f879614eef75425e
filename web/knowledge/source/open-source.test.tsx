/*
 * Opens sources of each kind through the real route modules and acts on them as a user would.
 * Setup and final checks go straight to the API clients, which lets a test play a colleague who
 * changes data behind the open page, or compare what was stored with what the screen says. Faults
 * set on the sandbox make chosen requests fail.
 */
import type { RouteObject } from "react-router";
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { refreshAiAgent } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { knowledgeHubClient } from "@/services/knowledge/hub/knowledge-hub.instance";
import { skillsClient } from "@/services/knowledge/skills.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as layout from "../list/knowledge-layout.route";
import * as article from "./article/article.route";
import * as newArticle from "./article/new-article.route";
import * as file from "./file/file.route";
import * as fileDocument from "./file/file-document.route";
import * as newQuestionAnswer from "./question-answer/new-question-answer.route";
import * as questionAnswer from "./question-answer/question-answer.route";
import * as website from "./website/website.route";
import * as websiteDocument from "./website/website-document.route";

const createRoutes = (path: string): RouteObject =>
  routeOf(path, layout, [
    { index: true, element: <p>All sources</p> },
    routeOf("files/:id", file),
    routeOf("files/:id/:documentId", fileDocument),
    routeOf("websites/:id", website),
    routeOf("websites/:id/:documentId", websiteDocument),
    routeOf("articles/new", newArticle),
    routeOf("articles/:id", article),
    routeOf("faq/new", newQuestionAnswer),
    routeOf("faq/:id", questionAnswer),
  ]);
/**
 * React Router ranks a fixed segment above a param, so "copilot" isn't taken for an `agentId`. The
 * same holds for "articles/new" and "articles/:id".
 */
const routes = [createRoutes("/ai-agents/copilot/knowledge"), createRoutes("/ai-agents/:agentId/knowledge")];

const listLearned = () => unwrap(skillsClient().list());
const listWritten = async () => (await unwrap(knowledgeHubClient().list())).sources;
const listAgents = () => unwrap(aiAgentsClient().list());

/**
 * Agent ids aren't known in advance, so the agent is looked up by its name.
 */
async function open(path: string) {
  const agent = (await listAgents()).find(({ name }) => name === "Fern");
  return renderScreen(routes, { at: `/ai-agents/${agent?.id}/knowledge/${path}` });
}

/**
 * Searches learned sources such as files and websites before written ones, and returns the first
 * match. A missing name throws here, which is easier to understand than a page that doesn't open.
 */
async function getId(name: string): Promise<string> {
  const source = [...(await listLearned()), ...(await listWritten())].find((other) => other.name === name);
  if (!source) throw new Error(`The sample has no source "${name}"`);
  return source.id;
}

// Tests rename and delete sources that later ones look up again, "Gift cards" among them, so each
// depends on starting from a fresh workspace.
beforeEach(() => openWorkspace());

test("a file opens its text, under a name that can be changed", async () => {
  // The address names no document, so this also covers the step from the file to its first
  // document.
  const screen = await open(`files/${await getId("Care guide.pdf")}`);
  await expect.element(screen.getByText("Preview")).toBeVisible();
  await screen.getByRole("heading", { name: "Care guide.pdf" }).click();
  await screen.getByRole("textbox", { name: "Name" }).fill("Care");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Source renamed successfully")).toBeVisible();
  // Names match by substring unless `exact` is set, and "Care" would already be found in the old
  // "Care guide.pdf".
  await expect.element(screen.getByRole("heading", { name: "Care", exact: true })).toBeVisible();
  await screen.getByRole("button", { name: "Close source" }).click();
  await expect.element(screen.getByText("All sources")).toBeVisible();
});

test("pages of a website are searched, read and deleted", async () => {
  const id = await getId("Birch & Bloom: plants that arrive happy");
  const screen = await open(`websites/${id}`);
  const links = screen.getByRole("link", { name: /Preview/ });
  await expect.poll(() => links.elements().length).toBeGreaterThan(3);
  await screen.getByRole("searchbox", { name: "Search websites" }).fill("returns");
  // Waits for the filter to take effect, since a click on a locator that matches several links is
  // an error.
  await expect.poll(() => links.elements().length).toBe(1);
  await links.click();
  await expect.element(screen.getByRole("link", { name: /^Preview url link/ })).toBeVisible();
  await screen.getByRole("button", { name: "Close source" }).click();
  // More than three links again means that the search no longer narrows the list after coming
  // back.
  await expect.poll(() => links.elements().length).toBeGreaterThan(3);

  // Taken from the server before the deletion, to compare with the count at the end.
  const before = (await listLearned()).find((source) => source.id === id)?.page_count ?? 0;
  await screen
    .getByRole("checkbox", { name: /^(?!Select).*checkbox$/ })
    .nth(1)
    .click();
  await expect.element(screen.getByText("1 page selected")).toBeVisible();
  // Makes the first attempt fail, to show that the dialog stays open and the same deletion can be
  // tried again.
  await sandbox.setFaults({ fail: [{ match: "remove-documents", status: 500 }] });
  await screen.getByRole("button", { name: "Delete save bar button" }).click();
  const dialog = screen.getByRole("dialog", { name: "Delete 1 page from source?" });
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect.element(screen.getByText("Couldn't delete pages")).toBeVisible();
  // Clears the fault, so the second click goes through.
  await sandbox.setFaults({});
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect.element(screen.getByText("1 page deleted")).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // Asks the server again: the toast alone wouldn't prove that exactly one page is gone.
  expect((await listLearned()).find((source) => source.id === id)?.page_count).toBe(before - 1);
});

test("an article isn't left with unsaved text, and is saved", async () => {
  const name = (await listWritten()).find(({ type }) => type === "ARTICLE")?.name ?? "";
  const screen = await open(`articles/${await getId(name)}`);
  const editor = screen.getByRole("textbox", { name: "Article editor" });
  // `userEvent.keyboard` types into whatever has focus, so the editor must have it first.
  await expect.element(editor).toHaveFocus();
  await userEvent.keyboard("New: ");
  // With unsaved text this brings up the question instead of closing.
  await screen.getByRole("button", { name: "Close source" }).click();
  await expect.element(screen.getByText(/discard your changes or keep editing your article/)).toBeVisible();
  await screen.getByRole("button", { name: "Back to editing" }).click();
  await screen.getByRole("button", { name: "Save" }).click();
  await expect.element(screen.getByText("Article saved.")).toBeVisible();
  // The same button now closes at once, because the save has marked the draft as saved.
  await screen.getByRole("button", { name: "Close source" }).click();
  await expect.element(screen.getByText("All sources")).toBeVisible();
  const { content } = await unwrap(knowledgeHubClient().getArticle({ source_id: await getId(name) }));
  // Looks for the typed words anywhere in the text, so the test doesn't depend on where the caret
  // was.
  expect(content).toContain("New: ");
});

test("an answer that a colleague has changed isn't replaced unannounced, even after the question was saved", async () => {
  const id = await getId("What are your opening hours?");
  const screen = await open(`faq/${id}`);
  const question = screen.getByRole("textbox", { name: "Question" });
  await expect.element(question).toBeVisible();
  // The colleague's change, written past the open page, which still holds the old answer.
  await unwrap(knowledgeHubClient().updateQuestionAnswer({ source_id: id, answer: "From 9 to 5." }));
  await question.fill("When are you open?");
  const save = screen.getByRole("button", { name: "Save" });
  // Saves the question while the answer is untouched. That must not make the colleague's answer
  // count as seen, or the next save would replace it without a word.
  await save.click();
  await expect.element(screen.getByText("FAQ saved.")).toBeVisible();
  await screen.getByRole("textbox", { name: "Article editor" }).click();
  await userEvent.keyboard("New: ");
  await save.click();
  await expect.element(screen.getByText(/This has been changed/)).toBeVisible();
  const stored = await unwrap(knowledgeHubClient().getQuestionAnswer({ source_id: id }));
  // The new question was stored and the answer is still the colleague's, so the second save wrote
  // nothing.
  expect(stored).toMatchObject({ name: "When are you open?", answer: "From 9 to 5." });
});

test("an article that couldn't be given to its agent isn't created twice", async () => {
  const screen = await open("articles/new");
  await screen.getByRole("textbox", { name: "Title" }).fill("Japan");
  // Moves from the title into the editor.
  await userEvent.tab();
  await userEvent.keyboard("We ship to Japan.");
  // Creating the article succeeds and only giving it to the agent fails, which leaves an article
  // that no agent has yet.
  await sandbox.setFaults({ fail: [{ match: "agents/sources/add", status: 500 }] });
  const save = screen.getByRole("button", { name: "Save" });
  await save.click();
  await expect.element(screen.getByText("Couldn't add source")).toBeVisible();
  await sandbox.setFaults({});
  await userEvent.keyboard("!");
  await save.click();
  await expect.element(screen.getByText("All sources")).toBeVisible();
  const created = (await listWritten()).filter(({ name }) => name === "Japan");
  // A second create would give two articles named "Japan".
  expect(created).toHaveLength(1);
  const agent = (await listAgents()).find(({ name }) => name === "Fern");
  // The retry has to finish the step that failed, not just avoid the duplicate.
  expect(agent?.sources).toContain(created[0]?.id);
});

// Runs once below the agent and once below the Copilot, whose path has no `agentId`.
test.each(["agent", "copilot"])("an article of the %s is deleted while it is being edited", async (owner) => {
  const path = `articles/${await getId("Gift cards")}`;
  const screen = await (owner === "agent"
    ? open(path)
    : renderScreen(routes, { at: `/ai-agents/copilot/knowledge/${path}` }));
  await expect.element(screen.getByRole("textbox", { name: "Article editor" })).toHaveFocus();
  await userEvent.keyboard("New: ");
  await screen.getByRole("button", { name: "Source details" }).click();
  await screen.getByRole("button", { name: "Delete source" }).click();
  await screen.getByRole("dialog", { name: "Delete source?" }).getByRole("button", { name: "Delete source" }).click();
  await expect.element(screen.getByText("Source deleted")).toBeVisible();
  await expect.element(screen.getByText("All sources")).toBeVisible();
  // The typed text would normally raise the discard question. `hasChanges` in the article view is
  // false for a source deleted here, so leaving must not ask.
  expect(screen.getByRole("dialog").elements()).toHaveLength(0);
});

test("an article that a colleague deletes isn't left with unsaved text", async () => {
  // Any article other than "Gift cards" will do.
  const { id = "" } = (await listWritten()).find(({ type, name }) => type === "ARTICLE" && name !== "Gift cards") ?? {};
  const screen = await open(`articles/${id}`);
  const editor = screen.getByRole("textbox", { name: "Article editor" });
  await expect.element(editor).toHaveFocus();
  await userEvent.keyboard("New: ");
  // Deleted through the client rather than through the page's own dialog, so the page has to find
  // out by itself.
  await unwrap(knowledgeHubClient().delete({ id }));
  // Reloading the agent takes the source off its list while the page is open. That is the case in
  // which `SourceOwnershipGuard` gives a reason: owned at first, no longer owned now.
  await refreshAiAgent((await listAgents()).find(({ name }) => name === "Fern")?.id ?? "");
  await expect.element(screen.getByText("This AI Agent no longer has this source.")).toBeVisible();
  await screen.getByRole("button", { name: "Back to editing" }).click();
  // Staying keeps the typed text on screen, although the article itself is gone.
  await expect.element(editor).toHaveTextContent("New: ");
  await screen.getByRole("button", { name: "Close source" }).click();
  // The text is given up only after the user confirms it.
  await screen.getByRole("button", { name: "Discard changes" }).click();
  await expect.element(screen.getByText("All sources")).toBeVisible();
});

test("an open source gives way without a word when another agent is chosen that lacks it", async () => {
  const path = `articles/${await getId("Gift cards")}`;
  const screen = await open(path);
  await expect.element(screen.getByRole("textbox", { name: "Article editor" })).toHaveFocus();
  // The new agent starts without this source.
  const { id } = await unwrap(aiAgentsClient().create({ name: "Moss" }));
  // Same article, other agent. Ownership is remembered from the first render of the guard, so it
  // has to start afresh for this agent; otherwise the source would seem to have been lost.
  await screen.router.navigate(`/ai-agents/${id}/knowledge/${path}`);
  await expect.element(screen.getByText("All sources")).toBeVisible();
  // Checked after the list is visible, when a message would have had its chance to appear. `query`
  // returns null for a missing element instead of throwing.
  expect(screen.getByText("no longer has this source").query()).toBeNull();
});

test("a link to an article that has been deleted says so", async () => {
  const id = await getId("Gift cards");
  // Gone before the page is opened, unlike in the tests above, so there is no text to keep.
  await unwrap(knowledgeHubClient().delete({ id }));
  const screen = await renderScreen(routes, { at: `/ai-agents/copilot/knowledge/articles/${id}` });
  await expect.element(screen.getByText("We can't find this page")).toBeVisible();
});

test("who may not manage AI agents only reads, and only what the agent knows", async () => {
  // Replaces the workspace opened by `beforeEach` with one seen by a teammate who has fewer
  // rights.
  await openWorkspace({ as: Teammate.Agent });
  const articleSource = (await listWritten()).find(({ type }) => type === "ARTICLE");
  const screen = await open(`articles/${articleSource?.id}`);
  // Waiting for the loaded article matters here: the next check doesn't wait, and would pass on a
  // page that is still empty.
  await expect.element(screen.getByText("Preview")).toBeVisible();
  expect(screen.getByRole("button", { name: "Save" }).elements()).toHaveLength(0);
  // An id that isn't among the agent's sources leads to the list rather than to an error.
  const other = await open("websites/unknown");
  await expect.element(other.getByText("All sources")).toBeVisible();
});
