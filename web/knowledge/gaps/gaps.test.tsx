/*
 * Runs the three gap tabs inside their overlay against a sandboxed backend and checks them through
 * what the user sees. The tests cover answering, conflicts with a colleague, unsaved text,
 * skipping, permissions and a failed load. Faults are switched on and off through `sandbox`, while
 * a colleague's work is done directly through the API clients. Where the screen alone can't prove
 * a result, the stored sources are read back.
 */
import { Outlet, type RouteObject, useNavigate } from "react-router";
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { knowledgeHubClient } from "@/services/knowledge/hub/knowledge-hub.instance";
import { questionsClient } from "@/services/knowledge/questions/questions.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as answered from "./answered.route";
import { MissingAnswersOverlay } from "./MissingAnswersOverlay";
import * as needsAnswer from "./needs-answer.route";
import * as skipped from "./skipped.route";

/**
 * Closing the overlay leads to "/overview", so the text "Overview" on screen proves that it has
 * closed.
 */
function Layout() {
  const navigate = useNavigate();
  return (
    <MissingAnswersOverlay onClose={() => navigate("/overview")}>
      <Outlet />
    </MissingAnswersOverlay>
  );
}

/**
 * The param has to be called `agentId`, since the tabs and the saving hook read it by that name.
 * The empty child path makes the unanswered questions the default tab.
 */
const routes: RouteObject[] = [
  { path: "/overview", element: <p>Overview</p> },
  {
    path: "/ai-agents/:agentId/knowledge-gaps",
    Component: Layout,
    children: [routeOf("", needsAnswer), routeOf("answered", answered), routeOf("skipped", skipped)],
  },
];

/**
 * Looks up the id of the agent "Fern" by name, so the tests don't depend on a fixed id. `path` is
 * appended as it is and needs its own slash, as in "/answered".
 */
async function open(path = "") {
  const agent = (await unwrap(aiAgentsClient().list())).find(({ name }) => name === "Fern");
  return renderScreen(routes, { at: `/ai-agents/${agent?.id}/knowledge-gaps${path}` });
}

// Opens the workspace before each test, which the exact counts further down rely on.
beforeEach(() => openWorkspace());

// The first save hits a simulated server error and the second goes through. The text must survive
// the failure, and the retry must not leave a second source behind.
test("answering a question trains the agent with it, also at the second attempt", async () => {
  const screen = await open();
  await screen.getByText("Do you ship to Japan?", { exact: true }).click();
  const save = screen.getByRole("button", { name: "Save and train" });
  // Nothing has been typed yet, so there is no change to save.
  await expect.element(save).toBeDisabled();
  await expect.element(screen.getByRole("textbox", { name: "Article editor" })).toHaveFocus();
  await userEvent.keyboard("Yes, in two weeks.");
  // The fault matches just the request that adds a source, so the rest of the screen goes on
  // working.
  await sandbox.setFaults({ fail: [{ match: "agents/sources/add", status: 500 }] });
  await save.click();
  await expect.element(screen.getByText("Failed to save answer")).toBeVisible();
  await sandbox.setFaults({});
  await save.click();
  await expect.element(screen.getByText("Answer saved.")).toBeVisible();
  // A successful save moves the user to the answered tab, where the same question is opened again
  // to see the stored text.
  await expect.element(screen.getByRole("button", { name: "Answered" })).toHaveAttribute("aria-pressed", "true");
  await screen.getByText("Do you ship to Japan?", { exact: true }).click();
  await expect.element(screen.getByRole("textbox")).toHaveTextContent("Yes, in two weeks.");
  const { sources } = await unwrap(knowledgeHubClient().list());
  // Counts the sources by name: 1 means that the failed attempt and the retry together made a
  // single source.
  expect(sources.filter(({ name }) => name === "Do you ship to Japan?")).toHaveLength(1);
});

const QUESTION = "Do you ship to Japan?";

/**
 * Answers the question past the open screen, whose list goes on showing it as unanswered. Returns
 * the new source's fields together with `question_id`, so that a test can compare the ids later.
 */
async function answerAsColleague() {
  const { id: agent_id = "" } = (await unwrap(aiAgentsClient().list())).find(({ name }) => name === "Fern") ?? {};
  const { items } = await unwrap(
    questionsClient().list({
      filters: { ai_agent_id: agent_id, status: "needs_answer", include_total: false },
      pagination: { page: 1, page_size: 50 },
      sort_order: "desc",
    }),
  );
  // Takes the id from the first page of up to 50 unanswered questions, so it has to run while the
  // question is still unanswered.
  const question_id = items.find((item) => item.main_question === QUESTION)?.id ?? "";
  const theirs = { question: QUESTION, answer: "Not yet.", question_id, agent_id };
  return { ...(await unwrap(knowledgeHubClient().addQuestionAnswer(theirs))), question_id };
}

// The first save reports the conflict and stores nothing over the colleague's text; the second is
// the user's informed decision and replaces it.
test("a question that a colleague has answered meanwhile keeps one answer, and the user knows which", async () => {
  const screen = await open();
  await screen.getByText(QUESTION, { exact: true }).click();
  await expect.element(screen.getByRole("textbox", { name: "Article editor" })).toHaveFocus();
  await userEvent.keyboard("Yes, in two weeks.");
  // Comes after the typing, so that the editor was opened before the colleague's answer existed.
  const { id, question_id } = await answerAsColleague();
  const save = screen.getByRole("button", { name: "Save and train" });
  await save.click();
  await expect.element(screen.getByText(new TextConflictError().message)).toBeVisible();
  await save.click();
  await expect.element(screen.getByText("Answer saved.")).toBeVisible();
  const { sources } = await unwrap(knowledgeHubClient().list());
  expect(sources.filter(({ name }) => name === QUESTION)).toHaveLength(1);
  const stored = await unwrap(knowledgeHubClient().getQuestionAnswer({ question_id }));
  // The same `id` with the new text shows that the colleague's source was updated in place, not
  // joined by another one.
  expect(stored).toMatchObject({ id, answer: "Yes, in two weeks." });
});

// The button is awaited before the colleague answers, so the click acts on a list that is out of
// date by then. The conflict message must appear instead of a silent skip.
test("a question that a colleague has answered meanwhile isn't skipped unseen", async () => {
  const screen = await open();
  const skip = screen.getByRole("button", { name: `Skip “${QUESTION}”` });
  await expect.element(skip).toBeVisible();
  await answerAsColleague();
  await skip.click();
  await expect.element(screen.getByText(new TextConflictError().message)).toBeVisible();
});

// Goes through the ways to leave an unsaved "Yes": another question asks first, sorting doesn't
// ask, and Escape asks again. After the discard a second Escape reaches the overlay.
test("Escape closes the panel before the overlay, and neither takes an unsaved answer along", async () => {
  const screen = await open();
  const panel = screen.getByRole("complementary", { name: "Question" });
  await screen.getByText("Do you ship to Japan?", { exact: true }).click();
  await expect.element(screen.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("Yes");
  await screen.getByText("Do you deliver on Saturdays?").click();
  await screen.getByRole("button", { name: "Back to editing" }).click();
  // Sorting changes the search params but not the pathname, so the text must stay without a
  // question from the modal.
  await screen.getByRole("columnheader", { name: "Times asked" }).click();
  // Brings the focus back to the editor after the click on the column header, so that Escape is
  // pressed from there.
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByText(/keep editing your FAQ/)).toBeVisible();
  await screen.getByRole("button", { name: "Discard changes" }).click();
  await expect.element(panel).not.toHaveAttribute("data-missing-answers-question-editor");
  // Waits until the modal is gone, so that the next Escape is meant for the overlay and not for a
  // dialog that is still closing.
  await expect.element(screen.getByRole("dialog")).not.toBeInTheDocument();
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByText("Overview")).toBeVisible();
});

// Guards the moment in which the editor is still mounted though its text was given up. Unless the
// discard marks the draft as saved, the tab change would be blocked by a second question.
test("another tab opens right after an answer was discarded", async () => {
  const screen = await open();
  await screen.getByText("Do you ship to Japan?", { exact: true }).click();
  await expect.element(screen.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("Yes{Escape}");
  const discard = screen.getByRole("button", { name: "Discard changes" });
  await expect.element(discard).toBeVisible();
  // Both before the panel has slid out.
  (discard.element() as HTMLElement).click();
  // A click on the DOM element itself runs at once, without the waiting of the locator's own
  // click, so it lands while the panel is still sliding out.
  (screen.getByTestId("missing-answers-tab-answered").element() as HTMLElement).click();
  await expect.element(screen.getByRole("button", { name: "Answered" })).toHaveAttribute("aria-pressed", "true");
});

// Follows the count in the tab's label from 6 to 5 and back to 6, which also shows that both
// actions refresh it.
test("a question is skipped and restored", async () => {
  const screen = await open();
  await expect.element(screen.getByRole("button", { name: /^Needs answer \(6\)/ })).toBeVisible();
  await screen.getByRole("button", { name: "Skip “Do you ship to Japan?”" }).click();
  await expect.element(screen.getByRole("button", { name: /^Needs answer \(5\)/ })).toBeVisible();
  await screen.getByRole("button", { name: "Skipped", exact: true }).click();
  await screen.getByRole("button", { name: "Restore “Do you ship to Japan?”" }).click();
  await expect.element(screen.getByRole("button", { name: /^Needs answer \(6\)/ })).toBeVisible();
});

// Opens the workspace again as an agent, in place of the default user from `beforeEach`. The
// wording must be readable but not a link.
test("teammates who may not manage AI agents see how customers asked, without a chat that isn't theirs", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const screen = await open();
  await expect.element(screen.getByText(/only admins can add or edit them/)).toBeVisible();
  await screen.getByText("Do you ship to Japan?", { exact: true }).click();
  await expect.element(screen.getByRole("heading", { name: "Topic details" })).toBeVisible();
  await expect
    .element(screen.getByLabelText("Question", { exact: true }).getByText("Hi, do you ship to Japan?"))
    .toBeVisible();
  // `elements()` reads the page once without retrying, so the wording has to be awaited first;
  // otherwise an unfinished panel would pass with 0 links.
  expect(screen.getByRole("link", { name: /do you ship to Japan/ }).elements()).toHaveLength(0);
});

// The fault is set before the screen opens, because the list is requested as soon as the tab
// renders. It is lifted before the retry.
test("a list that can't be loaded is tried again", async () => {
  await sandbox.setFaults({ fail: [{ match: "questions/list", status: 500 }] });
  const screen = await open();
  await expect.element(screen.getByText("Couldn't load questions")).toBeVisible();
  await sandbox.setFaults({});
  await screen.getByRole("button", { name: "Try again" }).click();
  await expect.element(screen.getByText("Do you ship to Japan?", { exact: true })).toBeVisible();
});
