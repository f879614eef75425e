/*
 * Drives the builder in a browser, from typing a request to the saved skill, with a sandbox that
 * can inject faults and logs requests. The wording of a request decides what follows: "Help me"
 * brings clarifications, "Update HubSpot" a card for connecting. Tests check what is on screen,
 * and where that isn't enough they compare stored skills or credentials before and after. Next to
 * the builder there is only a catch-all route, so the text "Elsewhere" shows that the page has
 * been left.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { queryClient } from "@/foundation/query/query-client.instance";
import { credentialsClient } from "@/services/workflows/credentials.instance";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as builder from "./skill-builder.route";

const routes = [routeOf("/playbook/generate", builder), { path: "*", element: <p>Elsewhere</p> }];

/**
 * Waits for the focus, because `userEvent.keyboard` types into whatever element has it.
 */
async function openBuilder(query = "") {
  const screen = await renderScreen(routes, { at: `/playbook/generate${query}` });
  await expect.element(screen.getByRole("textbox", { name: "Describe your skill" })).toHaveFocus();
  return screen;
}

/**
 * The text is read as key syntax, where braces and square brackets name keys, so a request
 * shouldn't contain them.
 */
async function ask(text: string) {
  const screen = await openBuilder();
  await userEvent.keyboard(`${text}{Enter}`);
  return screen;
}

/**
 * Counts published skills, with 0 for a missing result. Tests compare two counts, so the skills
 * that a workspace starts with don't matter.
 */
const countSkills = async () => (await workflowsClient().summary()).result?.published ?? 0;
const listCredentials = async () => (await credentialsClient().list()).result?.map(({ name }) => name);

beforeEach(() => openWorkspace());

test("several options are confirmed together, in the order of the list", async () => {
  const screen = await ask("Tag the ticket");
  await screen.getByRole("combobox").click();
  await expect.element(screen.getByRole("button", { name: "Confirm" })).toBeDisabled();
  // Chosen in reverse, so that "damaged, complaint" below can only come from the order of the
  // list.
  await screen.getByRole("option", { name: "complaint" }).click();
  await screen.getByRole("option", { name: "damaged" }).click();
  // Confirms by keyboard alone: Tab leaves the options, and Enter presses the button.
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(screen.getByText("damaged, complaint")).toBeVisible();
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();
});

test("a clarification is answered with a digit, or in own words", async () => {
  const screen = await ask("Help me");
  const question = screen.getByRole("group", { name: "What should the skill do first?" });
  await expect.element(question).toBeVisible();
  // Neither key may answer: 5 is beyond the last row, and a digit with Ctrl is ignored. If one
  // did, the plain 2 would land in the wrong question.
  await userEvent.keyboard("5{Control>}2{/Control}");
  await userEvent.keyboard("2");
  await expect.element(screen.getByRole("group", { name: "What should the message say?" })).toBeVisible();

  // This row is the text field, so picking it moves the focus there and doesn't answer yet.
  await userEvent.keyboard("3");
  const words = screen.getByRole("textbox", { name: "Answer in your own words" });
  await expect.element(words).toHaveFocus();
  // In a text field digits are text, and blank text is no answer.
  await userEvent.keyboard(" {Enter}{ArrowUp}");
  // The question is still there, so Enter on blank text sent nothing, and the arrow key moved from
  // the field to the option above it.
  await expect.element(screen.getByRole("button", { name: "Apologize for the trouble" })).toHaveFocus();
  await words.fill("Call 2 of us");
  await screen.getByRole("button", { name: "Send answer" }).click();
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();
  // The words have to arrive twice, as the user's message in the log and as content of the planned
  // skill.
  await expect.element(screen.getByRole("log").getByText("Call 2 of us")).toBeVisible();
  await expect.element(screen.getByRole("region", { name: "Preview" })).toHaveTextContent("Call 2 of us");
});

test("text that is typed beside a clarification becomes the answer, with its digits, and goes on in the next", async () => {
  const screen = await ask("Help me");
  const words = screen.getByRole("textbox", { name: "Answer in your own words" });
  await expect.element(screen.getByRole("group", { name: "What should the skill do first?" })).toBeVisible();
  // Nothing is clicked first. "Y" is no digit, so it moves the focus into the field, and the later
  // 2 and 0 are written there and pick no row.
  await userEvent.keyboard("Your code is 20");
  await expect.element(words).toHaveValue("Your code is 20");
  // The digit keys skip a space, so " or " arrives whole only if this button has put the focus
  // back into the field.
  await screen.getByRole("button", { name: "Waiting for your answer" }).click();
  await userEvent.keyboard(" or ");
  // A click on plain text takes the focus out of the field. With an answer begun, 2 and 1 must
  // still be added to it, though 2 alone would pick the second row.
  await screen.getByText("What should the skill do first?").last().click();
  await userEvent.keyboard("21");
  await expect.element(words).toHaveValue("Your code is 20 or 21");
  // Answers with an option while the field holds text, which has to survive into the next
  // question.
  await screen.getByRole("button", { name: "Reply to the customer" }).click();
  await expect.element(screen.getByRole("group", { name: "What should the message say?" })).toBeVisible();
  await userEvent.keyboard(" today");
  await expect.element(words).toHaveValue("Your code is 20 or 21 today");
});

test("the hint leads back to a question that is out of view", async () => {
  const screen = await openBuilder();
  // The 60 extra lines make the message tall enough to push the question out of view later. They
  // are filled in, as a typed Enter would send the message.
  await screen.getByRole("textbox").fill(`Update HubSpot${"\nPlease".repeat(60)}`);
  await userEvent.keyboard("{Enter}");
  const question = screen.getByTestId("integration-connect-card");
  await expect.element(question).toBeInViewport();
  screen.getByRole("log").element().scrollTo(0, 0);
  await expect.element(question).not.toBeInViewport();
  await userEvent.keyboard("Later");
  await screen.getByRole("button", { name: "One question still remains unanswered" }).click();
  await expect.element(question).toBeInViewport();
});

test("asks before the text for a new skill is lost, but not for an untouched prompt", async () => {
  const screen = await openBuilder("?prompt=Tag+refunds");
  const [close, stay] = [screen.getByRole("button", { name: "Close" }), screen.getByText("Keep creating")];
  await expect.element(screen.getByRole("textbox")).toHaveValue("Tag refunds");
  await screen.getByRole("textbox").fill("Tag refunds and complaints");
  await close.click();
  await stay.click();
  // Back to the exact prompt from the URL, which counts as untouched, so the next Close leaves
  // without asking.
  await screen.getByRole("textbox").fill("Tag refunds");
  await close.click();
  await expect.element(screen.getByText("Elsewhere")).toBeVisible();
});

test("an idea replaces the description, and undo brings it back", async () => {
  const screen = await openBuilder();
  const description = screen.getByRole("textbox");
  await userEvent.keyboard("Tag refunds");
  await screen.getByRole("button", { name: "Answer refund requests" }).click();
  // Matches only the beginning, so the rest of the template can be reworded without breaking the
  // test.
  await expect.element(description).toHaveValue(expect.stringMatching(/^When a customer asks for a refund/));
  // A single undo has to restore the whole text, so the replacement must be one step in the
  // editor's history.
  await userEvent.keyboard("{Control>}z{/Control}");
  await expect.element(description).toHaveValue("Tag refunds");
});

test("an existing credential is chosen without making another", async () => {
  const before = await listCredentials();
  const screen = await ask("Update HubSpot");
  const card = screen.getByTestId("integration-connect-card");
  await expect.element(card.getByRole("button", { name: "Confirm" })).toBeDisabled();
  await card.getByRole("combobox").click();
  await screen.getByRole("option", { name: "HubSpot wholesale" }).click();
  await card.getByRole("button", { name: "Confirm" }).click();
  await expect.element(card.getByText("Hubspot is connected")).toBeVisible();
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();
  expect(await listCredentials()).toEqual(before);
});

test("a blocked window makes no credential, and a refused one keeps what was typed", async () => {
  const before = await listCredentials();
  // A browser returns null from `window.open` when it blocks the window.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  const screen = await ask("Find it in Shopify");
  const connect = screen.getByRole("button", { name: "Connect", exact: true });
  // The first click opens the form, and the second submits it empty, which brings up the message
  // about the required field.
  await connect.click();
  await connect.click();
  await expect.element(screen.getByText("This field is required")).toBeVisible();
  await screen.getByLabelText("Store address").fill("birch");
  await connect.click();
  await expect.element(screen.getByText("The sign-in window was blocked")).toBeVisible();
  expect(await listCredentials()).toEqual(before);
  // Lifts the block before the retry, so that the sign-in gets as far as the request that fails
  // next.
  open.mockRestore();

  await sandbox.setFaults({ fail: [{ match: "flow-tokens", status: 500 }] });
  await screen.getByRole("button", { name: "Retry" }).click();
  await connect.click();
  await expect.element(screen.getByLabelText("Store address")).toHaveValue("birch");
  await connect.click();
  await expect.element(screen.getByText("The sign-in at Shopify didn't work")).toBeVisible();
  // Polled until it matches, so a credential that exists for just a moment doesn't fail the test.
  await expect.poll(listCredentials).toEqual(before);

  await screen.getByRole("button", { name: "Skip for now" }).click();
  // Skipping ends the questions but leaves the skill incomplete, so it can't be activated.
  await expect.element(screen.getByText("Your skill is almost ready")).toBeVisible();
  await expect.element(screen.getByRole("button", { name: "Save and activate" })).toBeDisabled();
});

test("a secret is in no cache, storage or log once it has been sent", async () => {
  const secret = "key-of-the-newsletter";
  const screen = await ask("Add them to Mailchimp");
  const connect = screen.getByRole("button", { name: "Connect", exact: true });
  await connect.click();
  await userEvent.keyboard(secret);
  await connect.click();
  await expect.element(screen.getByText("Mailchimp is connected")).toBeVisible();
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();
  // A mutation's state keeps the variables it was called with, so a secret passed that way would
  // turn up here.
  const mutations = queryClient().getMutationCache().getAll();
  const kept = [
    mutations.map(({ state }) => state),
    { ...localStorage },
    { ...sessionStorage },
    await sandbox.getLog(),
  ];
  // Searches everything as one string. The secret consists of letters and hyphens, which JSON
  // doesn't escape, so it would be found unchanged.
  expect(JSON.stringify(kept)).not.toContain(secret);
});

test("a skill whose saving fails can be saved again, and is made once", async () => {
  const before = await countSkills();
  const screen = await ask("Make it urgent");
  // Looked up within the log, so that a button of the same name elsewhere on the page can't match.
  const save = screen.getByRole("log").getByRole("button", { name: "Save and activate" });
  // Only the first request fails, so the second click goes through.
  await sandbox.setFaults({ fail: [{ match: "workflows", status: 500, times: 1 }] });
  await save.click();
  await expect.element(screen.getByText("Failed to create skill")).toBeVisible();
  await save.click();
  await expect.element(screen.getByText("Elsewhere")).toBeVisible();
  // No `from` was given, so the page returns to the playbook.
  expect(screen.getUrl()).toBe("/playbook");
  expect(await countSkills()).toBe(before + 1);
});

test("the prompt in the URL is taken once, and leaving a conversation has to be confirmed", async () => {
  const screen = await openBuilder("?prompt=Make+it+urgent&from=/inbox/tickets/all/7");
  await expect.element(screen.getByRole("textbox")).toHaveValue("Make it urgent");
  // The prompt is gone from the URL, so a reload wouldn't fill it in again, while `from` stays for
  // the way back.
  expect(screen.getUrl()).toBe("/playbook/generate?from=%2Finbox%2Ftickets%2Fall%2F7");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();

  const close = screen.getByRole("button", { name: "Close" });
  await close.first().click();
  await screen.getByRole("button", { name: "Keep creating" }).click();
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();
  await close.first().click();
  await screen.getByRole("button", { name: "Exit" }).click();
  await expect.poll(screen.getUrl).toBe("/inbox/tickets/all/7");
});

test("an AI agent's page starts a skill for that agent, whose prompt is sent at once", async () => {
  // Starts on another page, because the agent's id travels in the history state of a navigation,
  // which a URL can't carry.
  const screen = await renderScreen(routes, { at: "/" });
  const state = { agentId: "unknown", autoSend: true };
  void screen.router.navigate("/playbook/generate?prompt=Tag+it", { state });
  await expect.element(screen.getByText("Tag it")).toBeVisible();
  await expect.element(screen.getByText("The connection was lost. Your conversation is still here.")).toBeVisible();
  // The reply fails for this agent, so the test checks the logged request for the mode and the id.
  const sent = (await sandbox.getLog()).find(({ name }) => name.endsWith("/builder/chat"));
  expect(sent?.payload).toMatchObject({ action: { payload: { mode: "ai_agent", ai_agent_id: "unknown" } } });
});

test("a plain agent builds skills for the team only", async () => {
  // Replaces the workspace from `beforeEach` with one seen by a teammate in the agent role.
  await openWorkspace({ as: Teammate.Agent });
  const screen = await openBuilder();
  await screen.getByRole("button", { name: "For your team" }).click();
  await expect
    .element(screen.getByRole("menuitemcheckbox", { name: "For an AI agent" }))
    .toHaveAttribute("aria-disabled", "true");
});
